/*
 * Logs the rating without reasons and counts the prompt as finished, but only when the player
 * presses accept.
 */
using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Asking;

public sealed class EvaluationRateUsDialog : UIDialog
{
    public override void InitUI()
    {
        base.InitUI();
        FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept", () =>
        {
            CloudReport.LogEvent("RateApp");
            VersionStatistics.GetInstance().AddShowTime(EvaluationDialog.Counter);
            Close();
        }, repeat: false);
    }
}
