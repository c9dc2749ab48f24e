namespace Events.Clans.Hall;

/// <summary>The tab of the members.</summary>
public sealed class BrixaClanMateBtn : CommonButtonScaleNode;
