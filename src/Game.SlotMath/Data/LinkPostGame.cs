namespace Game.Slots.Data;

/// <summary>The post game of link machines: it keeps the held cells.</summary>
public class LinkPostGame(string name, Dict? gameInfos) : ReplaceJackpotData(name, gameInfos)
{
    public LinkPostGameAward linkGameAward = new();

    public override GameAward GetGameAward() => linkGameAward;
    public override void SetGameAward(string awardInfo) => linkGameAward = Read<LinkPostGameAward>(awardInfo);
}
