namespace Events.Clans.Browse;

/// <summary>The tab of the list of clubs.</summary>
public sealed class BrixaClanBrowseBtn : CommonButtonScaleNode;
