using Game.Profile;

namespace Events.Clans;

/// <summary>The head in the clan's rows.</summary>
public sealed class BrixaClanAvatar : AvatarIconUI;
