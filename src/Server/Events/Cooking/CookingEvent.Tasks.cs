namespace Server.Events.Cooking;

public sealed partial class CookingEvent
{
    /// <summary>The one spin task that pays the currency. It counts here, where the bet is known.</summary>
    private readonly TaskList orders = new("CookingMasterCurrencyTask") { Counts = static (_, _) => false };

    public override void OnStatus(Call call)
    {
        base.OnStatus(call);
        orders.Send(call);
    }

    protected override void OnSpin(Call call, CookingState state, Spin spin) =>
        Count(call, state, spin, TaskKinds.Measure);

    public override void OnDeal(Call call, string reason)
    {
        if (Spin.Apart(call, reason) is { } won && StateOf(call) is { } state)
            Count(call, state, won, TaskKinds.MeasureApart);
    }

    private void Count(Call call, CookingState state, Spin spin, Func<Call, Spin, TaskRecord, long> measure)
    {
        if (spin.Bet < MinBet(call) || state.Score >= DictionaryUtil.GetIntByKey(Config(call), "MaxCurrency")) return;
        foreach (var task in orders.All(call))
            if (measure(call, spin, task) is > 0 and var amount) orders.Advance(call, task, amount);
    }

    private void AddTasks()
    {
        Tasks.Add(orders);
        orders.Prize = static (call, task) => Times(task.Reward, Buffs.Runs(call, CoinBooster) ? 2 : 1);
        orders.Claimed = (call, task) =>
        {
            Withdraw(call, orders, task);
            GiveOrder(call, Playing(call));
        };
        Dash.Claimed = NextDashStep;
    }

    private void GiveOrder(Call call, CookingState state)
    {
        var rows = Rules(call).Orders;
        orders.Add(call, rows[state.OrdersGiven++ % rows.Count], RoundAt(call)!.Value.End);
    }

    /// <summary>A day's second step asks and pays twice as much as a first, its third three times.</summary>
    private void NextDashStep(Call call, TaskRecord done)
    {
        var (rules, step) = (Rules(call), done.Index + 1);
        if (step >= rules.DashSteps || done.End <= call.Now || RoundAt(call) is not { } round) return;
        Withdraw(call, Dash, done);
        var next = Dash.Add(call, rules.Dash[(round.Day(call.Now) + step) % rules.Dash.Count], done.End);
        (next["index"], next["targetx"]) = (step, next["targetx"] * (step + 1));
        next.Data["reward"] = Times(next.Reward, step + 1);
    }

    /// <summary>Games hold one task of a list, so the reply names only the one that follows.</summary>
    private static void Withdraw(Call call, TaskList list, TaskRecord task)
    {
        list.Remove(call, task);
        DictionaryUtil.GetDictionaryValue(call.Reply, "task", list.Name)?.Remove(task.Id);
    }

    private static List<object?> Times(List<object?> reward, int factor) =>
        Rewards.Summed(Enumerable.Repeat(reward, factor).SelectMany(static awards => awards));

    /// <summary>So many steps below the highest bet of the player's level.</summary>
    private long MinBet(Call call) => Bets.Highest(call, -DictionaryUtil.GetIntByKey(Config(call), "MinBet"));
}
