import type { ReactNode } from "react";
import { Wordmark } from "../../foundation/brand/Wordmark";
import styles from "./AuthLayout.module.css";
import { BrandPanel } from "./BrandPanel";

/** The frame of every way in: the brand panel, and beside it one form. */
export function AuthLayout({ inert, children }: { inert: boolean; children: ReactNode }) {
  return (
    <div className={styles.layout} inert={inert}>
      <BrandPanel />
      <main className={styles.panel}>
        <div className="drag-strip" />
        <div className={styles.scroller}>{children}</div>
      </main>
    </div>
  );
}

interface FormProps {
  heading: string;
  lead: ReactNode;
  onSubmit: () => void;
  children: ReactNode;
}

export function AuthForm({ heading, lead, onSubmit, children }: FormProps) {
  return (
    <form
      className={styles.form}
      noValidate
      onSubmit={(event) => {
        event.preventDefault();
        onSubmit();
      }}
    >
      <header>
        <Wordmark />
        <h1>{heading}</h1>
        <p>{lead}</p>
      </header>
      {children}
    </form>
  );
}

export function AuthFooter({ children }: { children: ReactNode }) {
  return <footer className={styles.footer}>{children}</footer>;
}
