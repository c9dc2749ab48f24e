using Engine.Controls;
using Game.Actions;

namespace Game.Platform;

public sealed class SentRealEmail : SentEmailButton;
