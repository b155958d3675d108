import { useCf, useCfStore } from "../../basics/cf";
import { HowCampfireWorks } from "./help/HowCampfireWorks";
import { PracticeTable } from "./practice/PracticeTable";
import { markSeen } from "./tour/seen";
import { Tour } from "./tour/Tour";
import { useFirstVisit } from "./useFirstVisit";

/** What teaches the table: the tour, the help, and a table to practise on. One of them shows at a time. */
export function Learning() {
  const cf = useCfStore();
  const isGm = useCf((table) => table.isGm);
  const help = useCf((table) => table.help);
  const practice = useCf((table) => table.practice);
  const touring = useCf((table) => table.touring);
  useFirstVisit();

  const openHelp = () => cf.setState({ help: true });
  function practise(): void {
    // It teaches the same, so it ends a tour that is under way.
    if (touring) markSeen(isGm);
    cf.setState({ help: false, touring: false, practice: true });
  }

  if (help) {
    return (
      <HowCampfireWorks
        onClose={() => cf.setState({ help: false })}
        onTour={() => cf.setState({ help: false, touring: true, practice: false })}
        onPractice={practise}
      />
    );
  }
  if (practice)
    return <PracticeTable onClose={() => cf.setState({ practice: false })} onHelp={openHelp} />;
  return (
    touring && (
      <Tour
        key={String(isGm)}
        onDone={() => cf.setState({ touring: false })}
        onHelp={openHelp}
        onPractice={practise}
      />
    )
  );
}
