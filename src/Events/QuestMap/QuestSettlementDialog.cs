/*
 * Two dialogs, one for a node and one for a level, share a base that closes itself when it has no
 * action and otherwise sets the background effect. Once the reward is collected, OnCollected moves
 * the map on by a message: NodeSwitched after a node, RoundSwitched or LevelSwitched after a
 * level. The treasure chests redraw on all three.
 */
using Events.Quests;
using Game.Slots.Runtime;

namespace Events.QuestMap;

/// <summary>Shows what a task has paid.</summary>
public abstract class QuestSettlementDialog : EventRewardDialog
{
    protected static QuestGameManager Quest => QuestGameManager.Instance;

    public override void InitUI()
    {
        (sound, pause, heldBack) = ("", 1.2f, true);
        base.InitUI();
        if (qmAction == null) ForceClose();
        else SetMyBackGroundEffect(Quest.GetGameSettlementBundleName(), "quest_jiesuan");
    }

    /// <summary>The map moves on, and packs of cards that were won open.</summary>
    protected static void Announce(string message)
    {
        var sequel = new Sequel();
        // The message goes out first, after 0.3 seconds, and only then does the sequel go on to
        // the check for new card packs.
        Later.After(0.3f, () =>
        {
            Engine.Objects.Stage.Current.Bus.Send(message);
            sequel.GoOn(static () => SlotEventPoint.OnCheckNewCardPackage());
        });
    }
}

public sealed class QuestGameNodeTaskSettlementDialog : QuestSettlementDialog
{
    public override void InitUI()
    {
        base.InitUI();
        Node.ShowMachine("ContentPanel/MachineIcon", DictionaryUtil.GetDictStringByKey(qmAction?.para, "themeName"));
    }

    protected override void OnCollected()
    {
        // An open map needs only the message. A closed one is opened instead, with no NodeSwitched
        // sent from here, and its second callback refreshes the quest data.
        if (DialogManager.IsOpen<QuestGameMainPanelDialog>()) Announce(QuestMsg.NodeSwitched);
        else Quest.OpenQuestGameMainPanelDialog(static map =>
        {
            // Who has bought the node plays where he likes, and goes on there.
            if (!Quest.IsNodeBought) map.SetGoBackCallBack(static () =>
                Engine.Objects.Stage.Current.Bus.Send(SlotControllerConstants.BackToLobbyMag));
        }, static () => Quest.RefreshQuestUIData(), atOnce: false);
    }
}

public sealed class QuestGameLevelTaskSettlementDialog : QuestSettlementDialog
{
    public override void InitUI()
    {
        base.InitUI();
        if (!Quest.IsSwitchRound()) return;
        Node.Write("ContentPanel/Title", "ALL LEVELS DONE!");
        Node.Write("ContentPanel/Text", "The whole road is yours. A new round begins!");
    }

    /// <summary>
    /// The same test picks the title in InitUI, so the words and the message must change together.
    /// </summary>
    protected override void OnCollected() =>
        Announce(Quest.IsSwitchRound() ? QuestMsg.RoundSwitched : QuestMsg.LevelSwitched);
}
