using Events.Missions;

namespace Events.TreasureHunt;

public sealed partial class TreasureHunterGameManager
{
    /// <summary>The price of passing the clown.</summary>
    public long mClownGems { get; private set; }

    public TasureHunterGameClownData? mClownData { get; private set; }
    public TasureHunterGameClownEndData? mClownEndData { get; private set; }

    public int GetClownNumberByIndex(int numberIndex) => mClownData?.diceNumList.ElementAtOrDefault(numberIndex) ?? 0;
    public bool CheckClownRoll() => !IsRequesting && mClownData is { reward: null };

    /// <summary>True when the piece can't be moved now. A clown who is in the way comes up again.</summary>
    public bool CheckHasClownData()
    {
        if (IsRequesting) return true;
        if (mClownData != null) OpenClown();
        else if (mClownEndData != null) CheckClownTreasureBoxCollectEnd();
        else return false;
        return true;
    }

    /// <summary>The request is that of any roll; the server knows that a clown is in the way.</summary>
    public bool DoClownRollRequest(Action<int> callBack, Action failed) => PlayCard(new()
    {
        Ask = new() { ["nowNode"] = mNowNode },
        Check = static section => !section.ContainsKey("startNode") && section.ContainsKey("rollNum"),
        Mends = true,
        Take = (_, section) =>
        {
            ParseClownDataDict(section);
            rollNum = DictionaryUtil.GetIntByKey(section, "rollNum");
        },
        Settle = success =>
        {
            if (success) callBack(rollNum);
            else failed();
        },
    });

    public void UseGemsForClown(Action callBack) => UseGemsCommonDialog.Ask<UseGemsCommonDialog>(mClownGems, dialog =>
        dialog.InitDialogUI(mClownGems, "USE GEMS TO PASS", () =>
            UseGems(new() { ["useGems"] = mClownGems, ["feature"] = "Clown" }, (_, section) =>
            {
                ParseClownDataDict(section);
                callBack();
            })));

    public void TestClownTreasureBoxCollect(Action<Dict> callBack) => Play(new()
    {
        Ask = new() { ["nowNode"] = mNowNode },
        Check = static section => section.ContainsKey("clownEndDict"),
        Mends = true,
        Take = (reply, section) =>
        {
            mClownData = null;
            ParseClownEndDataDict(section);
            callBack(reply);
        },
        // Once the hunt is over, nothing else would close the opened box.
        Settle = success =>
        {
            if (!success && IsIndieGameExpire()) Bus.Send(HuntMsg.Status);
        },
    });

    /// <summary>Goes the rest of the move that a clown has stopped.</summary>
    public void CheckClownTreasureBoxCollectEnd()
    {
        if (mClownEndData is { targetNode: >= 0 } end)
            Play(Walk(new() { ["nowNode"] = mNowNode, ["targetNode"] = end.targetNode },
                () => Bus.Send(HuntMsg.PastClown, rollNum)));
    }

    void OpenClown() => OpenDialog(nameof(TreasureHunterGameClownDialog), part: "Clown");

    void ParseClownDataDict(Dict section) =>
        mClownData = DictionaryUtil.GetDictionaryValue(section, "clownDataDict") is { Count: > 0 } clown
            ? new(Numbers(clown, "diceNumList"), DictionaryUtil.GetIntByKey(clown, "nowIndex"),
                DictionaryUtil.GetListValue(clown, "reward"))
            : null;

    void ParseClownEndDataDict(Dict section) => mClownEndData =
        DictionaryUtil.GetDictionaryValue(section, "clownEndDict") is { Count: > 0 } end
            ? new(DictionaryUtil.GetIntByKey(end, "targetNode", -1)) : null;
}

/// <summary>A clown's numbers, the place of the one to hit now, and his reward once all are hit.</summary>
public sealed record TasureHunterGameClownData(List<int> diceNumList, int nowIndex, List<object?>? reward);

/// <summary>A clown has paid, and the piece has yet to go on to this node.</summary>
public sealed record TasureHunterGameClownEndData(int targetNode);
