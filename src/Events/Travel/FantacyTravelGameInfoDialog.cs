namespace Events.Travel;

/// <summary>The rules, on pages.</summary>
public class FantacyTravelGameInfoDialog : EventRulesDialog
{
    public FantacyTravelGameInfoDialog() => touchMessage = TravelMsg.TouchRules;
}
