using System.Runtime.CompilerServices;

namespace Events.PickBonus;

/// <summary>
/// Asks for the player's picks and shows the hats. It ends with their dialog, or when there are no picks.
/// </summary>
public sealed class OpenPickBonusGameDialog(Dict? para, Dict? log) : OpenDialog(para, log)
{
    public const string Key = "PickBonusGame";

    [ModuleInitializer]
    internal static void Register()
    {
        ActionTable.Add(nameof(OpenPickBonusGameDialog), static (para, log) => new OpenPickBonusGameDialog(para, log));
        AwardTable.Counter(Key, "top-hat", "Jackpot Picks");
        GameHooks.Connecting.Add(20, "pick bonus", static channel => channel.AddHandler(PickerBonusData.Instance));
    }

    protected override void Do()
    {
        var ask = new Dict
        {
            ["taskId"] = null, ["taskName"] = null, ["receiveType"] = Key, ["EventID"] = eventID,
            ["Para"] = new Dict
            {
                ["EventID"] = eventID, ["Count"] = DictionaryUtil.GetIntByKey(para, "Count"),
                ["GameType"] = para.GetValueOrDefault("GameType"),
            },
        };
        new Claim().Send(ask, Show, onEnd);
    }

    void Show(Dict reply)
    {
        Rewards.HandOver(reply);
        EventManager.Instance.RemoveServerEventByID(reply);
        if (DictionaryUtil.GetDictionaryValue(reply, Key) is not { } section) onEnd();
        else PickBonusGameMainDialog.Open<PickBonusGameMainDialog>("Main", dialog => dialog.InitData(section, null),
            EndPick);
    }

    /// <summary>The next pick came with this answer, and doesn't wait until an event's window is left.</summary>
    void EndPick()
    {
        onEnd();
        Payout.RunNow(nameof(OpenPickBonusGameDialog));
    }
}
