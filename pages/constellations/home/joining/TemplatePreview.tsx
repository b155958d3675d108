import { Tag } from "../../../foundation/controls/Badge";
import { accentOf, roleColorsOf } from "../../basics/colors";
import styles from "./TemplatePreview.module.css";
import type { ConstellationTemplate } from "./templates";

/** All that a constellation made from it begins with. */
export function TemplatePreview(template: ConstellationTemplate) {
  const { name, categories, roles, rules, welcome } = template;
  const picks = roles.filter(({ selfAssign }) => selfAssign);
  return (
    <div className={styles.preview}>
      <header>
        <strong>What you'll get: {name}</strong>
        <span>Accent: {accentOf(template).name}</span>
      </header>
      <div>
        <h3>Nebulas</h3>
        {categories.map((category) => (
          <section key={category.name}>
            <h4 className={styles.category}>{category.name}</h4>
            <ul className={styles.nebulas}>
              {category.nebulas.map(({ name, kind, only }) => (
                <li key={name}>
                  {kind === "voice" ? (
                    <i role="img" aria-label="voice: ">
                      ◖
                    </i>
                  ) : (
                    <i>#</i>
                  )}
                  {name}
                  {only && <Tag tone="neutral">{`only ${only.join(", ")}`}</Tag>}
                </li>
              ))}
            </ul>
          </section>
        ))}
        <h3>Roles members can pick</h3>
        {picks.length > 0 ? (
          <ul className={styles.roles}>
            {picks.map((role) => (
              <li key={role.name}>
                <i style={{ background: roleColorsOf(role).dot }} />
                {role.name}
              </li>
            ))}
          </ul>
        ) : (
          <p>None, add your own later</p>
        )}
      </div>
      <div>
        <h3>House rules</h3>
        {rules.length > 0 ? (
          <ol>
            {rules.map((rule) => (
              <li key={rule}>{rule}</li>
            ))}
          </ol>
        ) : (
          <p>None yet</p>
        )}
        <h3>Welcome new members see</h3>
        <p>{welcome ?? "Welcome! (You write this yourself in Settings → Welcome.)"}</p>
      </div>
    </div>
  );
}
