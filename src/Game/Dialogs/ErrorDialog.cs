using Engine.Controls;
using Engine.Graphics;
using Engine.Screens;
using Game.Actions;

namespace Game.Dialogs;

public sealed class ErrorDialog : ErrorDialogBase;
