/*
 * Shows one node's state and decides what its button does. A tap is ignored while a choice is
 * open, a node's reward is unshown or the level's chest waits to be collected. Otherwise it enters
 * the machine, or first requests a bet and opens the choice dialog, whose callback enters it. The
 * look comes from the trigger that the manager holds for this level and index, read at
 * initialisation and whenever the level panel refreshes.
 */
using Events.Quests;
using Game.Slots.Data;

namespace Events.QuestMap;

/// <summary>A machine on the map. Its button enters it, after the choice of an option where a level begins.</summary>
public sealed class QuestGameTaskNodeItem : PlayAnimatorMono
{
    [Child("BtnSpin")] Button _spin = null!;
    [Child("TipPanel")] QuestNodeItemAwardTipPanel _tip = null!;
    QuestGameMainPanelDialog _map = null!;
    string _machine = "";
    int _level, mNodeIndex;

    static QuestGameManager Quest => QuestGameManager.Instance;

    public void InitQuestGameTaskNodeItem(int level, int index, string machine, QuestGameMainPanelDialog map)
    {
        (_level, mNodeIndex, _machine, _map) = (level, index, machine, map);
        _spin.Clicked.Add(OnSpin);
        _tip.QuestNodeItemAwardTipPanelInit(index);
        Node.OnTap("BtnAward", _tip.OnCommonAniTipButtonClick);
        Node.OnTap("UseGemBtn", static () => Quest.AskForGems());
        Node.ShowMachine("Card/MachineIcon", machine);
        Refresh();
    }

    public void Refresh()
    {
        // Without a trigger the node keeps its look, gem price and award button as they are.
        if (Quest.GetNodeTaskAnimation(_level, mNodeIndex) is not { } trigger) return;
        PlayAnimation(trigger);
        Node.Write("UseGemBtn/GemPanel/Text", Quest.GetNowNodeTaskGems());
        // With node 2 in play, nodes 2 and later of the same level show the button. Without a
        // present level or node the comparison with null is false, which hides it.
        Node.Switch("BtnAward", Quest.GetNowLevelTask()?.index == _level
            && mNodeIndex >= Quest.GetNowNodeTask()?.index);
    }

    void OnSpin()
    {
        if (DataConfigManager.GetInstance().GetSlotMachineConfigByName(_machine) is not { } machine)
        {
            CloudReport.LogCodeException($"can't find machineConfig :{_machine} ");
            return;
        }
        // The node that gems have just finished still shows its button until its reward is collected.
        if (QuestGameChoiceDialog.IsShowing || Quest.CheckQuestNodeAward) return;
        // So does the last one until the map has moved on to the chest.
        if (Quest.GetNowLevelTask()?.IsTaskCollect() == true) return;
        if (Quest.CheckNowNodeTaskValid()) Enter(machine);
        else Choose(machine);
    }

    void Enter(MachineConfig machine)
    {
        // The choice dialog holds this method as a callback and may run it after the node is gone.
        if (Destroyed) return;
        _map.LeaveFor(machine, static () =>
        {
            if (!Quest.IsDoingQuestGameTask) Quest.EnterMachine();
        });
    }

    void Choose(MachineConfig machine)
    {
        _spin.Interactable = false;
        // The button comes back after a second, whether or not an answer has arrived.
        this.After(1, () => _spin.Interactable = true);
        var wait = new AnswerWait();
        new GetConfigRequest("[Bet]", new RequestCallback((reply, success) =>
        {
            if (success && !Destroyed && wait.Stays)
                Quest.OpenDialog(nameof(QuestGameChoiceDialog), part: "Choice",
                    init: dialog => ((QuestGameChoiceDialog)dialog)
                    .QuestGameChoiceInit(DictionaryUtil.GetLongByKey(reply, "Bet"), () => Enter(machine)));
            // The wait is ended on failure too, and when the answer comes too late to open the
            // dialog.
            wait.End();
        })).Send();
    }
}
