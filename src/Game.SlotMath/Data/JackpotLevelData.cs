namespace Game.Slots.Data;

/// <summary>One jackpot of a machine in the server's configuration; the grand jackpot is the first.</summary>
public sealed class JackpotLevelData
{
    public int timeProgress { get; set; }
    public List<int> resetTime { get; set; } = [];
    public long baseBet { get; set; }
    public int resetMulti { get; set; }
    public int betMulti { get; set; }

    /// <summary>The lowest bet that plays for it.</summary>
    public long MinBet { get; set; }

    /// <summary>The pool lives on the server and all players share it.</summary>
    public bool backend { get; set; }

    /// <summary>It always pays the same: no bets flow into it.</summary>
    public bool Fixed { get; set; }

    /// <summary>Offer the choice of a bet on entry.</summary>
    public bool BetSelect { get; set; }

    public bool ShowLobbyTitle { get; set; } = true;

    public long GetJackpotLevelPrize(long curBet, long extraPrize) =>
        extraPrize + baseBet * resetMulti + curBet * betMulti;
}
