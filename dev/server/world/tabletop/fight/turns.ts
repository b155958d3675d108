// Who goes when.
