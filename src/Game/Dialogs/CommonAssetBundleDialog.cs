using System.Collections;
using Engine.Controls;
using Engine.Graphics;
using Game.Resources;

namespace Game.Dialogs;

/// <summary>A dialog that is all template.</summary>
public sealed class CommonAssetBundleDialog : PlainNoticeDialog;
