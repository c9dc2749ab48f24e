namespace Server.Live;

public abstract partial class LiveEvent<TRules, TState>
{
    /// <summary>The prizes by rank: entries with "Rank" ("4,10"), "PrizeRate" and "Reward".</summary>
    protected virtual List<object?> RankRewards(Call call, Leaderboard board) =>
        DictionaryUtil.GetListValue(Config(call), Key + "RankReward", board.Room, "RewardList") ?? [];

    /// <summary>Hands over what a rank has won, as a notice in the lobby whose button claims it.</summary>
    /// <param name="reward">The share of the pool as "Coins", then the rank's awards; empty when the rank wins
    /// nothing.</param>
    protected virtual void Settle(Call call, Round round, int rank, List<object?> reward)
    {
        if (reward.Count == 0) return;
        var board = Rules(call).Ranks!;
        Rewards.Offer(call, $"{Key}Rank{call.NextNumber()}", board.Action, "EnterApp,BackLobby", reward, new Dict
        {
            ["rank"] = (long)rank, ["TitleText"] = board.Title, ["ActionText"] = "COLLECT",
            ["ContentText"] = $"You finished in place {rank} and won {Awards.Coins(call, reward):N0} coins!",
        });
    }

    public override void OnListening(Call call)
    {
        // Nobody reads this call's reply, so it mustn't end or begin a round.
        if (IsOpen(call) && Load(call) is { } kept && kept.Start == RoundAt(call)?.Start) PushRank(call, kept);
    }

    /// <summary>Answers "getGameRank".</summary>
    protected virtual void SendRanks(Call call)
    {
        if (Rules(call).Ranks is not { } board) throw new Refusal("This event has no ranks");
        var kept = Turn(call) ?? throw new TimeIsUp();
        call.Reply["roomType"] = board.Room;
        call.Reply["TotalCoins"] = board.Coins(call, kept.Round, kept.Level);
        call.Reply["Users"] = board.Standings(call, Key, kept.Round, kept.State.Points)
            .ConvertAll(row => (object?)row.Row(board.Points));
    }

    private void PushRank(Call call, Kept kept)
    {
        if (Rules(call).Ranks is not { Push.Length: > 0 } board) return;
        var news = new Dict
        {
            ["totalCoins"] = board.Coins(call, kept.Round, kept.Level),
            [board.PushedRank] = (long)board.Rank(call, Key, kept.Round, kept.State.Points),
        };
        call.Push(new Dict { [board.Push] = Json.Write(news) });
    }

    private void SettleRanks(Call call, Kept kept)
    {
        if (Rules(call).Ranks is not { } board || kept.State.Points == 0) return;
        var rank = board.Rank(call, Key, kept.Round, kept.State.Points);
        var prize = Leaderboard.Prize(RankRewards(call, board), rank, board.Coins(call, kept.Round, kept.Level));
        Settle(call, kept.Round, rank, prize);
    }
}
