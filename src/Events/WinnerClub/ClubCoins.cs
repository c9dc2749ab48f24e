namespace Events.WinnerClub;

/// <summary>The coins of an event of the club: so many days, each worth an hourly bonus.</summary>
public sealed record ClubCoins(AddCoin Action, long Days)
{
    /// <summary>Null when the "ButtonAction" adds no coins.</summary>
    public static ClubCoins? Of(object? buttonAction, string eventID)
    {
        if (buttonAction is not Dict info || QMActionManager.getInstance().CreateQMAction(info) is not AddCoin action)
            return null;
        var coins = new ClubCoins(action, action.count);
        action.eventID = eventID;
        action.count *= DictionaryUtil.GetLongByKey(action.para, "hCoinBefore", UserProfile.Instance.timelyBonus);
        return coins;
    }

    public void Show(Node panel)
    {
        panel.Write("Card/Text", WinnerClubManager.Days(Days));
        panel.Write("Coins/Text", Utilities.AbbreviateNumber(Action.count));
    }

    public void Pay(Node from)
    {
        Action.SetOwnerName(from.Name).SetOwner(from);
        Action.doAction();
    }
}
