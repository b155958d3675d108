import type { ReactNode } from "react";
import { Wordmark } from "../../foundation/brand/Wordmark";
import type { Form } from "../screen";
import styles from "./AuthLayout.module.css";
import { BrandPanel, Features, SampleChat } from "./BrandPanel";

interface Props {
  form: Form;
  inert: boolean;
  children: ReactNode;
}

/** The frame of every way in: the brand panel, which stays while the forms beside it change. */
export function AuthLayout({ form, inert, children }: Props) {
  return (
    <div className={styles.layout} inert={inert}>
      <BrandPanel>{form === "login" ? <SampleChat /> : <Features />}</BrandPanel>
      <main className={styles.panel}>
        <div className="drag-strip" />
        <div key={form} className={styles.scroller} data-form={form}>
          {children}
        </div>
      </main>
    </div>
  );
}

interface FormProps {
  heading: string;
  lead: ReactNode;
  onSubmit?: (form: HTMLFormElement) => void;
  children: ReactNode;
}

export function AuthForm({ heading, lead, onSubmit, children }: FormProps) {
  return (
    <form
      className={styles.form}
      noValidate
      onSubmit={(event) => {
        event.preventDefault();
        onSubmit?.(event.currentTarget);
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
