using Engine.Controls;
using Engine.Graphics;
using Engine.Screens;
using Game.Actions;

namespace Game.Dialogs;

/// <summary>What was typed in can't be taken.</summary>
public sealed class InputFailedDialog : PlainNoticeDialog;
