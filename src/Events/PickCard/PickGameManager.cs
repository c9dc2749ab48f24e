using System.Collections;
using System.Runtime.CompilerServices;

namespace Events.PickCard;

/// <summary>Spins earn picks; each turns over one card of the level's board, and the server says what it held.</summary>
public sealed class PickGameManager : IndieGame_T20
{
    /// <summary>With the place and what lay there.</summary>
    public const string TurnedMsg = "PickGameCardResponseMsg";

    /// <summary>A pick and all that it has brought have been shown.</summary>
    public const string SettledMsg = "PickGameSettledMsg";

    List<int> picBtnList = [];
    List<(int Id, int Type)> posNodeList = [];

    PickGameManager() { }

    public static PickGameManager Instance => Singleton<PickGameManager>.getInstance();

    /// <summary>All places of the level, and whether each still holds its card.</summary>
    public IEnumerable<(int Id, int Type, bool Hidden)> Places =>
        posNodeList.Select(node => (node.Id, node.Type, !picBtnList.Contains(node.Id)));

    [ModuleInitializer]
    internal static void Register()
    {
        LiveEvents.Join<PickGameManager>(signUp: 34);
        AwardTable.Counter("PickCard", name: "Picks");
        AwardTable.Counter("Addition", "chart", "Bigger Prize");
        AwardTable.Counter("Empty", "dash", "Nothing");
        ActionTable.Dialog("OpenPickGameDialog", static para => new(DictionaryUtil.GetDictStringByKey(para, "type") switch
        {
            "Coins" => "PickGameLevelCoinsDialog",
            "PickCard" => "PickGameLevelCardDialog",
            "Addition" => "PickGameLevelAdditionDialog",
            "Level" => "PickGameLevelSwitchDialog",
            "Round" => "PickGameRoundSwitchDialog",
            "Deal" => nameof(PickGameDealDialog),
            "Main" => nameof(PickGamePanelDialog),
            _ => null,
        }, Instance.GetkGameMainBundleName(), AtOnce: true));
    }

    public override string GetIndieGame_Key() => "pickGame";
    public override string GetIndieGameNormalCard_Key() => "PickCard";
    public override bool IsGameValid() => posNodeList.Count > 0 && base.IsGameValid();
    public override void UpdateStatus() => AskStatus(OnUpdateStatusResponse);
    public override void SendIndieGameKeyCountChangeMsg(Action? callback = null) => Stage.Current.Bus.Send("RefreshPickCardNumMsg");

    public override void OpenIndieGameMainPanelDialog(Action? callback = null) =>
        OpenDialog(nameof(PickGamePanelDialog), callback);

    public override void OnLevelUpMag()
    {
        if (UserProfile.Instance.lv == levelLimit) base.OnLevelUpMag();
    }

    public override Dict? RefreshLevelInfo(Dict? reply)
    {
        var section = base.RefreshLevelInfo(reply);
        addition = DictionaryUtil.GetDoubleByKey(section, "addition", addition);
        if (DictionaryUtil.GetListValue(section, levelInfo_Key, "picBtnList") is { } picked)
            picBtnList = Utilities.ListObjectToListInt(picked);
        if (DictionaryUtil.GetListValue(section, levelInfo_Key, "posNodeList") is { } nodes)
            posNodeList = [.. nodes.OfType<Dict>().Select(static node =>
                (DictionaryUtil.GetIntByKey(node, "Id"), DictionaryUtil.GetIntByKey(node, "Type")))];
        return section;
    }

    public void TestPick(int id)
    {
        if (IsRequesting) return;
        if (IsIndieGameExpire()) OpenDialog("PickGameExpireDialog", static () =>
            Stage.Current.Bus.Send(PickGamePanelDialog.CloseMsg));
        else if (!HasGameCard()) OpenDialog(nameof(PickGameDealDialog));
        else PlayCard(new()
        {
            Ask = new() { ["pickBtnId"] = $"{id}", ["receiveType"] = "pickCard" },
            Take = (reply, _) => ParseRoundInfo(reply),
            Show = (reply, section) => ShowPick(id, reply, section),
            Settle = static _ => Stage.Current.Bus.Send(SettledMsg),
        });
    }

    static IEnumerator ShowPick(int id, Dict reply, Dict section)
    {
        Stage.Current.Bus.Send(TurnedMsg, id, DictionaryUtil.GetStringValue(section, "Empty", "btnResult", "Type"));
        yield return Wait.Seconds(1.2f);
        Rewards.HandOver(reply);
        yield return Rewards.RunPoint("PickGamePick");
    }
}
