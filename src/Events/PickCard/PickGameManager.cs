/*
 * Holds the state of the card board and carries each pick through. TestPick checks that a pick is
 * possible and hands PlayCard the steps: Spend marks the chosen card, Take stores the reply's
 * result, Show lets the card turn and then gives out the rewards, and Settle returns the card to
 * idle. The cards know the manager only through its bus messages and the fields CurrentPickBtnId
 * and mButtonResultNode, so those fields must be set before the messages go out.
 */
using System.Collections;
using System.Runtime.CompilerServices;
using Game.Slots.Runtime;

namespace Events.PickCard;

/// <summary>
/// Spins earn picks; each turns over one card of the level's board, and the server says what it held.
/// </summary>
public sealed class PickGameManager : IndieGame_T20
{
    /// <summary>The card at <see cref="CurrentPickBtnId"/> held <see cref="mButtonResultNode"/>.</summary>
    public const string TurnedMsg = "PickGameCardResponseMsg";

    /// <summary>
    /// Sent with "waiting" when a pick begins, and with "idle" when all that it has brought has been shown.
    /// </summary>
    public const string TriggerMsg = "SetPickButtonTriggerMsg";

    /// <summary>The player has been told of the event's end: its dialogs close.</summary>
    public const string ExpireMsg = "PickGameExpireMsg";

    /// <summary>
    /// Null until a reply has brought level information; the game isn't valid before that.
    /// </summary>
    public PickGameLevelInfo? NowLevelInfo;
    /// <summary>
    /// Replaced by each pick's reply, and null when that reply held no result.
    /// </summary>
    public AwardNode? mButtonResultNode;

    PickGameManager() { }

    public static PickGameManager Instance => Singleton<PickGameManager>.getInstance();

    public int CurrentPickBtnId { get; private set; }

    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<PickGameManager>(signUp: 51, spin: (12, 6), deal: (12, 1));
        AwardTable.Counter("PickCard", name: "Picks");
        AwardTable.Counter("PickCard1", name: "Picks");
        AwardTable.Counter("Addition", "chart", "Bigger Prize");
        AwardTable.Counter("Empty", "dash", "Nothing");
        // Chooses the dialog by the action's "type". An unknown type gives a row without a dialog.
        ActionTable.Dialog("OpenPickGameDialog", static para => DictionaryUtil.GetDictStringByKey(para, "type") switch
        {
            "Coins" => Row("PickGameLevelCoinsDialog"),
            "PickCard" => Row("PickGameLevelCardDialog"),
            "Addition" => Row("PickGameLevelAdditionDialog"),
            "Level" => Row("PickGameLevelSwitchDialog"),
            "Round" => Row("PickGameRoundSwitchDialog"),
            "Deal" => Row(nameof(PickGameDealDialog), "Deal"),
            "Main" => Row(nameof(PickGamePanelDialog), "Main"),
            _ => Row(null),
        });

        // The rows for results share the "Switch" bundle, so only the others name their part.
        static DialogRow Row(string? dialog, string part = "Switch") =>
            new(dialog, Instance.Bundle(part), AtOnce: true);
    }

    public override string GetIndieGame_Key() => "pickGame";
    public override string GetIndieGameNormalCard_Key() => "PickCard";

    /// <summary>Its bundles begin with a capital, unlike its key.</summary>
    public override string GetBundleNameByKey(string name) =>
        base.GetBundleNameByKey(name.Replace("pickGame", "PickGame"));
    /// <summary>
    /// A board without places counts as invalid, whatever the base check says.
    /// </summary>
    public override bool IsGameValid() => NowLevelInfo?.IsDataValid() == true && base.IsGameValid();
    public override void UpdateStatus() => AskStatus(OnUpdateStatusResponse);
    public override void SendIndieGameKeyCountChangeMsg(Action? callback = null) =>
        Stage.Current.Bus.Send("RefreshPickCardNumMsg");

    public override void OpenIndieGameMainPanelDialog(Action? callback = null) =>
        OpenDialog(nameof(PickGamePanelDialog), callback);

    public void OpenDealDialog() => OpenDialog(nameof(PickGameDealDialog), part: "Deal");
    public void OpenExpireDialog() =>
        OpenDialog("PickGameExpireDialog", static () => Stage.Current.Bus.Send(ExpireMsg));

    public override Dict? RefreshLevelInfo(Dict? reply)
    {
        var section = base.RefreshLevelInfo(reply);
        // The present value is the default, so a reply without "addition" doesn't reset it.
        addition = DictionaryUtil.GetDoubleByKey(section, "addition", addition);
        // The same object is read into again, which lets lists that the reply leaves out keep
        // their content.
        if (Section(section, levelInfo_Key) is { } info) (NowLevelInfo ??= new()).Read(info);
        return section;
    }

    public override void OnPlayGameCardResponse(Dict? reply)
    {
        var section = ParseRoundInfo(reply);
        // Does nothing while there is no level information; otherwise the server's list replaces
        // the local one whole.
        if (DictionaryUtil.GetListValue(section, "picBtnList") is { } picked)
            NowLevelInfo?.picBtnList = Utilities.ListObjectToListInt(picked);
        // The single result is wrapped in a list to suit the converter, and the first node is
        // taken back out.
        mButtonResultNode = AwardNodeManager.RewardObjectListToAwardNode([Section(section, "btnResult")])
            .FirstOrDefault();
    }

    /// <summary>
    /// A tap during a request is ignored. Expiry is checked before the picks, so that a player
    /// without any isn't offered a purchase for an event that has ended.
    /// </summary>
    public void TestPick(int id)
    {
        if (IsRequesting) return;
        if (IsIndieGameExpire()) OpenExpireDialog();
        else if (!HasGameCard()) OpenDealDialog();
        else PlayCard(new()
        {
            Ask = new() { ["pickBtnId"] = $"{id}", ["receiveType"] = "pickCard" },
            WaitsAfter = 1,
            Spend = () =>
            {
                // Set before the message, because each card compares its own id with this one to
                // decide whether to play the trigger.
                CurrentPickBtnId = id;
                Stage.Current.Bus.Send(TriggerMsg, "waiting");
            },
            Take = (reply, _) => OnPlayGameCardResponse(reply),
            Show = (reply, _) => ShowPick(reply),
            Settle = static _ => Stage.Current.Bus.Send(TriggerMsg, "idle"),
        });
    }

    IEnumerator ShowPick(Dict reply)
    {
        // Without a result there is nothing to turn over, so the offer of more picks opens
        // instead.
        if (mButtonResultNode == null) OpenDealDialog();
        else Stage.Current.Bus.Send(TurnedMsg);
        // As long as a turned card stays before it hides in PickBtnPosNode; change the two
        // together.
        yield return Wait.Seconds(1.2f);
        yield return Wait.Until(BetweenSpins.Over<PickGamePanelDialog>());
        // Only now, so that the player sees what the card held before its rewards are handed over.
        Rewards.HandOver(reply);
        yield return Rewards.RunPoint("PickGamePick");
    }
}
