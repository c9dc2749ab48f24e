using Engine.Objects;

namespace Engine.Timing;

/// <summary>Waits, then calls back.</summary>
sealed class Delay(double seconds, Action callback, ILife? owner) : Motion(seconds, 0, callback, owner);
