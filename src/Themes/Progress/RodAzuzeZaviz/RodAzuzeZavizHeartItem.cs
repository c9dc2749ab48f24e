namespace Themes.Progress.RodAzuzeZaviz;

/// <summary>Empty is "idle", awaited "on", held "win", and just won "play".</summary>
public sealed class RodAzuzeZavizHeartItem : PlayAnimatorMono;
