namespace Events.Missions;

/// <summary>Stars for the pass: twice as many while the booster runs, unless they were bought.</summary>
public sealed class MissionStarAward : CounterAward
{
    public override double GetCount() =>
        Booster.Stars.Runs && GetStringFromExtraDataByKey("Source") != "Deal" ? Count * 2 : Count;
}
