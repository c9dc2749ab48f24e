/*
 * Leads a new player through three stages, with the stage kept in GuideManager's index rather than
 * in the dialog. At 0 the bonus is shown and Welcome1 pays it; at 1 the machine card is shown and
 * Welcome2 opens the machine; at 2 the dialog is opened a second time inside the machine and only
 * invites to spin. Each stage goes on by a tap or by itself after five seconds, so the step checks
 * must let just the first of them through.
 */
using System.Runtime.CompilerServices;
using Engine.Controls;
using Game.Actions.Awards;
using Game.Actions.Conditions;
using Game.Audio;
using Game.Dialogs;
using Game.Features;
using Game.Lobby;
using Game.Slots.Data;
using Game.Slots.Runtime;
using static Game.UI.MonoFun;

namespace Game.Bonuses.Welcome;

/// <summary>
/// The newcomer's guide: the welcome bonus, the card of a first machine, and inside it the first spin.
/// </summary>
public sealed class WelcomeDialog : UIDialog
{
    const string FirstMachine = "RadeDiz7_5Line";

    /// <summary>The guide has shown since the last sign-up: a game that stays open greets him the next day.</summary>
    public static bool HasGuide => Own.HasGuide;

    /// <summary>
    /// Kept outside the dialog, because the guide uses two instances, one before the machine and
    /// one in it.
    /// </summary>
    static State Own => Singleton<State>.getInstance();

    static int Step { get => GuideManager.Instance.mGuideIndex; set => GuideManager.Instance.mGuideIndex = value; }

    /// <summary>
    /// The named machine is preferred, else the first that needs no more than level 1. Null if
    /// neither exists; the card then stays unfilled.
    /// </summary>
    static MachineConfig? Machine => DataConfigManager.GetInstance() is var machines
        ? machines.GetSlotMachineConfigByName(FirstMachine)
            ?? machines.slotMachineConfigs.Find(static m => m.requiredLevel <= 1)
        : null;

    /// <summary>
    /// Runs when the module loads; the condition itself is evaluated only when asked.
    /// </summary>
    [ModuleInitializer]
    internal static void Register() =>
        ConditionTable.Switch("GuideOver", static () => !HasGuide && GroupConfig.hasGrantWelcomeBonus);

    public override void InitUI()
    {
        base.InitUI();
        (bResponseBackButton, Own.HasGuide) = (false, true);
        // The second opening, in the machine, arrives here with step 2 and must not offer the
        // bonus again.
        if (Step > 1)
        {
            InviteSpin();
            return;
        }
        var awards = AwardNodeManager.RewardObjectListToAwardNode(QMConfig.Instant.GetListValue("Welcome",
            "RewardList"));
        var (coins, gems) = (Count("Coins"), Count("Gems"));
        BonusViews.Roll(Node, "ContentPanel/Coins/Text", coins, 1);
        BonusViews.Roll(Node, "ContentPanel/Gems/Text", gems);
        AudioEntity.Instance.PlayEffect("BonusIn");
        FindButtonAndSetOnClick(Node, "ContentPanel/BtnAccept", () => Welcome1(coins, gems));
        FindButtonAndSetOnClick(Node, "Welcome2/Card", Welcome2);
        FindButtonAndSetOnClick(Node, "Welcome2/BtnAccept", Welcome2);
        this.After(5, () => Welcome1(coins, gems));

        // A kind that the reward list lacks counts as 0.
        long Count(string kind) =>
            AwardNodeManager.GetAwardNodeFromRewardListByType(awards, kind)?.GetCountInLongType() ?? 0;
    }

    void Welcome1(long coins, long gems)
    {
        if (Step != 0) return;
        // Raised before the request goes out, so the timer or a second tap can't pay twice.
        Step = 1;
        Node.Get<Button>("ContentPanel/BtnAccept")!.Interactable = false;
        // At the lowest bet the first levels would take half an hour, also after a game that ends here.
        BetConfig.GetInstance().RaiseBet(5000);
        UserProfile.Instance.GrantWelcomeBonus();
        var answer = BonusViews.Answer(_ =>
        {
            if (Destroyed) return;
            BonusViews.FlyCoins(Node.Find("ContentPanel/Coins")!);
            BonusViews.FlyCoins(Node.Find("ContentPanel/Gems")!, path: PathType.GemPosition);
            this.After(1.6, ShowMachineCard);
        });
        UserProfile.Instance.IncreaseBalanceAndGems(coins, gems, AddCoinType.welcome, paras, true, answer);
    }

    void ShowMachineCard()
    {
        Fade.Out(Node.Find("ContentPanel"));
        FindSceneObjectAndSetActive(Node, "Welcome2", true);
        if (Machine is { } machine) Node.Get<ShowNewMachineCard>("Welcome2/Card")!.ShowMachineCard(machine.name);
        this.After(5, Welcome2);
    }

    void Welcome2()
    {
        // The card, its button and the timer all lead here; whichever is first moves the step to 2
        // and the others return.
        if (Step != 1) return;
        Step = 2;
        ForceClose();
        // The guide goes on only if a machine is really running after the change of scene.
        DialogManagerInstance.OpenSceneExchange(null, static () =>
        {
            if (PlayContext.Current.Machine != null) DialogManager.Open<WelcomeDialog>();
        }, Machine);
    }

    void InviteSpin()
    {
        // All stages share one prefab, so everything except the spin part is hidden.
        foreach (var part in Node.Children) part.ActiveSelf = part.Name == "Welcome3";
        MainButton = Node.Find("Welcome3/SpinButton");
        // Its button spins as the machine's own does.
        Listen(SlotControllerConstants.OnSpinStart, ForceClose);
        FindButtonAndSetOnClick(Node, "Welcome3/Veil", Close);
        this.After(5, Close);
    }

    sealed class State
    {
        public bool HasGuide;
    }
}
