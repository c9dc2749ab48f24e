using Engine.Controls;
using Engine.Graphics;
using Engine.Screens;
using Game.Actions;

namespace Game.Dialogs;

/// <summary>The terms to read again.</summary>
public sealed class GDPR3Dialog : PlainNoticeDialog;
