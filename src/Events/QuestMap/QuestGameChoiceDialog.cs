/*
 * Offers three options for the visible level, prices them at the player's bet and sends the chosen
 * one to the server. InitUI shows each chest's packs and keeps its coins and pumpkins in
 * coinsDcit; QuestGameChoiceInit adds what the level's machines pay and must therefore run after
 * it. The bet comes from the caller or, failing that, from a request. _priced records that a bet
 * is known, while _asking blocks closing and further choices until the server has answered.
 */
using Game.Actions.Activities;
using Events.Album;

namespace Events.QuestMap;

/// <summary>The three options of a level, each with what the whole level pays at the player's bet.</summary>
public sealed class QuestGameChoiceDialog : UIDialog
{
    const int Options = 3, Stars = 5;

    /// <summary>For each option, the coins of the level's chest in bets, and its pumpkins.</summary>
    readonly List<(float Bets, long Pumpkins)> coinsDcit = [];
    Action? mCallBack;
    bool _asking, _priced;

    public static bool IsShowing =>
        DialogManager.Instance.Showing.Any(static dialog => dialog is QuestGameChoiceDialog);

    static QuestGameManager Quest => QuestGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        Node.Write("ContentPanel/PhaseText", $"LEVEL {Quest.VisibleLevelWidthIndex + 1}");
        foreach (var option in Enumerable.Range(1, Options))
        {
            Item(option).OnTap("", () => ChoiceTaskRequestSend(option));
            // Added in option order, so option 1 is found at index 0.
            coinsDcit.Add(InitItemPanel(option));
        }
        // The delay gives whoever opened the dialog the chance to hand over the bet first;
        // AskForBet then has nothing to do.
        this.After(Clock.Step, AskForBet);
    }

    /// <param name="callBack">Runs when the choice is made and the dialog has closed.</param>
    public void QuestGameChoiceInit(long betCoins, Action? callBack)
    {
        (mCallBack, _priced) = (callBack, true);
        for (var option = 1; option <= Options; option++)
        {
            var ((bets, pumpkins), chest) = (GetMachineRewards(option), coinsDcit[option - 1]);
            // Coins are held as multiples of the bet: with a bet of 1000, machines paying 12.5 and
            // a chest of 30, the option shows 42.5 * 1000 = 42,500, abbreviated.
            Item(option).Write("CoinsText/Text", Utilities.AbbreviateNumber(betCoins.Times(bets + chest.Bets)));
            Item(option).Write("PumpkinText/Text", pumpkins + chest.Pumpkins);
        }
    }

    /// <summary>Not while the choice is on its way: the map would offer another.</summary>
    public override void Close()
    {
        if (!_asking) base.Close();
    }

    /// <summary>A node hands the bet over; an action doesn't know it.</summary>
    void AskForBet()
    {
        if (_priced) return;
        new GetConfigRequest("[Bet]", new RequestCallback((reply, success) =>
        {
            // The dialog may have been closed before the reply arrives, and its nodes can't be
            // written then.
            if (success && !Destroyed) QuestGameChoiceInit(DictionaryUtil.GetLongByKey(reply, "Bet"), null);
        })).Send();
    }

    Node Item(int option) => Node.Find($"ContentPanel/ItemPanel/Item{option}")!;

    /// <summary>Shows the packs of the level's chest, and gives back its coins and pumpkins.</summary>
    (float Bets, long Pumpkins) InitItemPanel(int option)
    {
        var (bets, pumpkins) = (0f, 0L);
        // The rewards are looked up by option first and then by level index, which gives null when
        // the level has no entry.
        var reward = DictionaryUtil.GetListValue(Quest.LevelTaskReward, "LevelReward", $"{option}")
            ?.ElementAtOrDefault(Quest.VisibleLevelWidthIndex) as List<object?>;
        foreach (var award in AwardNodeManager.RewardObjectListToAwardNode(reward))
        {
            if (award.Type == "Coins") bets = (float)award.Count;
            if (award.Type == "Pumpkin") pumpkins = award.GetCountInLongType();
            if (award is not BrixaCardAward pack) continue;
            var kind = pack.Type.StartsWith("Lucky", StringComparison.Ordinal) ? "LuckyCard" : "BrixaCard";
            var piece = Item(option).Find($"Packs/{kind}")!;
            piece.ActiveSelf = true;
            MonoFun.FindImageAndSetTexture(piece, "Icon", pack.Picture);
            // A pack shows at least X1, even when its count comes back as 0.
            piece.Write("CardText", $"X{Math.Max(1, pack.GetMaxStarsCountDisplay())}");
            for (var star = 1; star <= Stars; star++)
                piece.Switch($"Stars/Card{star}", pack.GetMaxStarsDisplay() >= star);
        }
        return (bets, pumpkins);
    }

    static (float Bets, long Pumpkins) GetMachineRewards(int option)
    {
        var (bets, pumpkins) = (0f, 0L);
        // Adds up the chosen option's records over the machines of the level's nodes; a level
        // without machines yields 0 for both sums.
        foreach (var machine in Quest.mNodeTaskMachineList.ElementAtOrDefault(Quest.VisibleLevelWidthIndex) ?? [])
        foreach (var record in DictionaryUtil.GetListValue(Quest.LevelTaskReward, machine, $"{option}")?.OfType<Dict>()
            ?? [])
        {
            // Coins carry a ratio to the bet, whereas a record of another type is counted as
            // pumpkins by its plain count.
            if (DictionaryUtil.GetDictStringByKey(record, "Type") == "Coins")
                bets += DictionaryUtil.GetFloatValue(record, 0, "ExtraData", "ratio");
            else pumpkins += DictionaryUtil.GetLongByKey(record, "Count");
        }
        return (bets, pumpkins);
    }

    void ChoiceTaskRequestSend(int option)
    {
        if (_asking) return;
        _asking = true;
        var wait = new AnswerWait();
        new ChoiceTaskRequest(option, QuestGameManager.Key, new RequestCallback((reply, success) =>
        {
            wait.End();
            _asking = false;
            // After a failure the dialog stays open with _asking cleared, so the player can choose
            // again.
            if (!success) return;
            ActivityRecordManager.Instance.UpdateRecordResponse(reply);
            if (DictionaryUtil.GetDictionaryValue(reply, QuestGameManager.Key) is not { Count: > 0 } tasks) return;
            // The new tasks must be in place before the message goes out, because its listeners
            // may read them.
            Quest.ParseCurrentLevelTaskData(tasks);
            Engine.Objects.Stage.Current.Bus.Send(QuestMsg.LevelSwitched);
            if (Destroyed) return;
            // Set again so that no second choice can be sent while the dialog is closing. Close
            // does nothing in this state, hence ForceClose below.
            _asking = true;
            AfterClose(() => mCallBack?.Invoke());
            ForceClose();
        }), tellsFailure: true).Send();
    }
}
