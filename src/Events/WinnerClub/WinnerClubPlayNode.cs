namespace Events.WinnerClub;

/// <summary>The names are the keys of "PointSource".</summary>
public enum WinnerClubPlayType { Lottery, StoreBonus, Spin, Wheel, Level, HourlyBonus }

/// <summary>One way to earn points; that of spins also shows the bet that counts and how far the player is.</summary>
public sealed class WinnerClubPlayNode : Component
{
    public WinnerClubPlayType playType = WinnerClubPlayType.Spin;

    protected override void Created()
    {
        var club = WinnerClubManager.Instance;
        Node.Write("PointText", $"+{club.GetPointCount(playType.ToString())}");
        if (Node.Find("SliderPanel")?.Get<Slider>() is not { } bar) return;
        var spins = DictionaryUtil.GetIntByKey(new PlainEvent(WinnerClubManager.Key).Record.ExtraData, "SpinCount");
        bar.Value = (float)spins / Math.Max(1, club.totalSpinCount);
        Node.Write("SliderPanel/Text", $"{spins}/{club.totalSpinCount}");
        Node.Write("Text", $"{Utilities.ThousandSeparatorNumber(club.customBet)} COINS");
    }
}
