import styles from "./Stat.module.css";

interface Props {
  label: string;
  value: string | number;
}

/** A number of a sheet, and what it is. */
export const Stat = ({ label, value }: Props) => (
  <p className={styles.stat}>
    <b>{value}</b>
    {label}
  </p>
);
