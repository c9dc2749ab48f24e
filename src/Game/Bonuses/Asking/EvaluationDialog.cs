using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Asking;

/// <summary>Asks whether the player enjoys the game: yes leads to a rating, no to a report.</summary>
public sealed class EvaluationDialog : UIDialog
{
    /// <summary>Counts the finished prompts of this version.</summary>
    public const string Counter = "OpenEvaluation";

    public override void InitUI()
    {
        base.InitUI();
        FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept", Next<EvaluationRateUsDialog>);
        FindButtonAndSetOnClick(Node, "ContentPanel/BtnCancel", Next<EvaluationIssueDialog>);
    }

    void Next<T>() where T : UIDialog, new()
    {
        if (MUIDisplayState != UIDisplayState.Normal) return;
        DialogManagerInstance.OpenNormalDialog<T>();
        Close();
    }
}
