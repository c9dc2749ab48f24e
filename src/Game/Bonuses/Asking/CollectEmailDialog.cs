/*
 * Leads one button through three stages, chosen by the configured status each time it is read:
 * send the address, collect the reward, close. Submit hands RefreshCollectEmailStatue to the
 * request as its callback, and Collect calls it once the balance update is answered, so the view
 * is redrawn from the status after either outcome. The reward comes from the parameters of the
 * dialog's action.
 */
using Engine.Controls;
using Game.Actions.Awards;
using Game.Features.Kit;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Asking;

/// <summary>Registers an address with the server, and then lets the player collect the reward of its action.</summary>
public sealed class CollectEmailDialog : EmailDialog
{
    List<AwardNode> _awards = [];

    Button Accept => Panel.Get<Button>("BtnAccept")!;
    List<object?> Reward => DictionaryUtil.GetListValue(qmAction?.para, "reward") ?? [];
    long Coins => _awards.Where(Rewards.IsCoins).Sum(static award => award.GetCountInLongType());

    /// <summary>0 without an address, 1 while the reward waits, 2 when it is paid.</summary>
    static int Status => GroupConfig.GetInt("emailStatus", 0);

    public override void InitUI()
    {
        base.InitUI();
        _awards = AwardNodeManager.RewardObjectListToAwardNode(Reward);
        BonusViews.Roll(Panel, "Gift/Text", Coins);
        var gems = _awards.Where(static award => award.Type == "Gems").Sum(static award => award.GetCountInLongType());
        BonusViews.Roll(Panel, "Gems/Text", gems);
        FindSceneObjectAndSetActive(Panel, "Gems", gems > 0);
        Accept.Clicked.Add(() =>
        {
            if (Status == 0) Submit();
            else if (Status == 1) Collect();
            else Close();
        });
        RefreshCollectEmailStatue();
    }

    /// <summary>
    /// Makes the button usable again after Submit or Collect has switched it off, whether the
    /// server accepted or refused. An answer can arrive after the dialog is gone, hence the check
    /// for Destroyed.
    /// </summary>
    void RefreshCollectEmailStatue()
    {
        if (Destroyed) return;
        Accept.Interactable = true;
        FindSceneObjectAndSetActive(Panel, "InputField", Status == 0);
        FindTextAndSetText(FindSceneObjectAndSetActive(Panel, "Thanks", Status != 0), "",
            Status == 1 ? "YOUR GIFT IS READY!" : "THANK YOU!");
        FindTextAndSetText(Accept.Node, "Text", Status switch { 0 => "SUBMIT", 1 => "COLLECT", _ => "OK" });
    }

    void Submit()
    {
        if (CheckInputText() is not { } address) return;
        Accept.Interactable = false;
        new CollectEmailRequest(address, RefreshCollectEmailStatue).Send();
    }

    void Collect()
    {
        Accept.Interactable = false;
        // Coins travel as the amount of the balance update, so they are filtered out here; listed
        // again, they would be in the update twice.
        var others = Reward.FindAll(static award =>
            !CoinAwards.Has(DictionaryUtil.GetDictStringByKey(award as Dict, "Type")));
        UserProfile.Instance.IncreaseBalance(Coins, AddCoinType.emailReward, new() { ["reward"] = others }, true,
            BonusViews.Answer(success =>
        {
            if (success) Rewards.Fly(Accept.Node, _awards);
            RefreshCollectEmailStatue();
        }));
    }
}
