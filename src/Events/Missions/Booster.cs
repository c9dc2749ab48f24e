using Game.Slots.Runtime;

namespace Events.Missions;

/// <summary>A buff that doubles what missions pay.</summary>
/// <param name="EndMsg">Sent when it has run out.</param>
public sealed record Booster(string Key, string EndMsg)
{
    public static readonly Booster Stars = new("MissionStarBooster", "MissionStarBoosterEndMsg");
    public static readonly Booster Diamonds = new("MissionDiamondBooster", "MissionDiamondBoosterEndMsg");

    public BuffItem? Buff => BuffDataManager.Instance.GetBuffNodeByKey(Key);

    public bool Runs => Buff != null;

    /// <summary>For how long a package gives it; empty without one.</summary>
    public string Duration(Sku? sku) =>
        AwardNodeManager.GetAwardNodeDurationFromRewardListByType(sku?.reward, Key, "{0} {1}").ToUpperInvariant();

    /// <summary>Writes the time that is left, or else other words.</summary>
    public void Show(Node node, string path, string otherwise)
    {
        if (Buff is { } buff)
            CountdownText.Start(node, path, buff.EndDateTime, () => node.Write(path, otherwise), "{0} LEFT",
                TimeForm.DaysUpper);
        else node.Write(path, otherwise);
    }

    /// <summary>A manager's routine: tells once of each end that comes while the game runs.</summary>
    public System.Collections.IEnumerator Watch(Action ended)
    {
        while (true)
        {
            yield return Wait.Until(() => Runs);
            yield return Wait.Until(() => !Runs);
            Stage.Current.Bus.Send(EndMsg);
            BetweenSpins.Tell(() =>
            {
                // The player may have another by then.
                if (!Runs) ended();
            });
        }
    }
}
