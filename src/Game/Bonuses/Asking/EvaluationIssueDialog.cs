/*
 * Collects the ticked reasons, logs them and pays the hourly bonus. The submit button starts
 * disabled and follows the toggles, so a report has at least one reason. Submit counts the prompt
 * as finished under the same counter as the rating dialog, and closes without waiting for the
 * balance update.
 */
using Engine.Controls;
using Game.Dialogs;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Asking;

/// <summary>Asks what is wrong, and pays an hourly bonus for the answer.</summary>
public sealed class EvaluationIssueDialog : UIDialog
{
    static readonly (string Toggle, string Key)[] Reasons = [("Technical", "a"), ("GameExperience", "b"),
        ("Payout", "c"), ("Other", "d")];

    Node Panel => Node.Find("ContentPanel")!;

    public override void InitUI()
    {
        base.InitUI();
        BonusViews.Roll(Panel, "Coins/Text", UserProfile.Instance.timelyBonus);
        var submit = FindButtonAndSetOnClick(Panel, "SubmitBtn", Submit, repeat: false)!;
        submit.Interactable = false;
        foreach (var toggle in Panel.GetAllBelow<Toggle>())
            toggle.Changed.Add(_ => submit.Interactable = Chosen().Count > 0);
    }

    /// <summary>
    /// Ticking Technical and Other with "lag" typed gives a = "Technical", d = "lag". Other counts
    /// as a reason even while its text is empty.
    /// </summary>
    Dict Chosen()
    {
        Dict cloud = [];
        foreach (var (name, key) in Reasons)
            if (Panel.Get<Toggle>("TogglePanel/" + name)!.IsOn)
                cloud[key] = name == "Other" ? Panel.Get<InputField>("OtherInput")!.Text : name;
        return cloud;
    }

    void Submit()
    {
        VersionStatistics.GetInstance().AddShowTime(EvaluationDialog.Counter);
        CloudReport.LogEvent("RateApp", Chosen());
        UserProfile.Instance.IncreaseBalance(UserProfile.Instance.timelyBonus, AddCoinType.hourly, null, true);
        BonusViews.FlyCoins(Panel.Find("SubmitBtn")!);
        Close();
    }
}
