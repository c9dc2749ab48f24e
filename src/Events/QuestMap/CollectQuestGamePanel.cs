/*
 * Connects the goal panel beside the reels with the quest map. Entering a node fills in the gem
 * price and the machine's name; when the reels settle, the panel sends a progress message and, if
 * the node's award is due, has the node settled between spins. The power-up's label is kept apart
 * from this and follows the buff messages.
 */
using Events.Quests;
using Game.Slots.Runtime;

namespace Events.QuestMap;

/// <summary>
/// The node's goals beside the reels, with the power-up and the price in gems. It notices when all are met.
/// </summary>
public sealed class CollectQuestGamePanel : QuestPanel
{
    const string Sale = "Animation/ContentPanel/BtnSale", Gems = "Animation/ContentPanel/UseGemBtn";

    static QuestGameManager Map => QuestGameManager.Instance;
    protected override IndieGameBase Quest => Map;

    protected override void Created()
    {
        base.Created();
        Listen(QuestMsg.Entered, OnSwitchToDoingQuestTaskMsg);
        Listen<string>(QuestMsg.Panel, OnCalled);
        Listen<string>(QuestMsg.TaskDone, OnAsked);
        // The gem button goes as soon as progress finds no task under way any more; the tap below
        // tests the same condition again.
        Listen(QuestMsg.Progress, () => Node.Switch(Gems, Map.IsDoingQuestGameTask));
        Listen(BuffDataManager.RefreshBuffMsg, ShowPowerUp);
        Node.OnTap(Sale, static () => Map.OpenPowerUpDialog());
        Node.OnTap(Gems, () =>
        {
            if (Map.IsDoingQuestGameTask) Map.AskForGems();
        });
        ShowPowerUp();
    }

    void OnSwitchToDoingQuestTaskMsg()
    {
        // The message can come while no task is being done; the panel then isn't entered, and
        // OnSettled ignores the spins.
        if (!Map.IsDoingQuestGameTask) return;
        Node.Switch(Gems, true);
        Node.Write(Gems + "/GemPanel/Text", Map.GetNowNodeTaskGems());
        if (PlayContext.Current.Machine is { Length: > 0 } machine) Map.SetDoingMachineName(machine);
        Enter();
    }

    protected override void OnSettled()
    {
        if (!Entered) return;
        Stage.Bus.Send(QuestMsg.Progress);
        if (Map.CheckQuestNodeAward) Later.After(1.5f, static () => BetweenSpins.Announce(Map.SettleNode));
    }

    /// <summary>Its time while it runs, else how long the one on sale lasts.</summary>
    void ShowPowerUp()
    {
        var buff = BuffDataManager.Instance.GetBuffNodeByKey(QuestGameManager.PowerUp);
        // Without a buff the comparison with null is false, which is why the running branch may
        // use buff without a test.
        var runs = buff?.GetExpireDateTime() > ServerTime.Now;
        Node.Switch(Sale + "/Light", runs);
        if (runs) CountdownText.Start(Node, Sale + "/Time/Text", buff!.GetExpireDateTime(), ShowPowerUp,
            form: TimeForm.DaysUpper);
        else if (GetQuestGamePowerUpDuration() is { } duration)
            Node.Write(Sale + "/Time/Text", duration.ToUpperInvariant());
    }

    /// <summary>
    /// Gives null when a link in the chain is missing, and the caller then leaves the text as it
    /// stands.
    /// </summary>
    static string? GetQuestGamePowerUpDuration() =>
        AwardNodeManager.GetAwardNodeFromRewardListByType(QuestGamePowerUpDialog.Package?.reward,
            QuestGameManager.PowerUp)
            ?.GetAwardDuration("{0} {1}");
}
