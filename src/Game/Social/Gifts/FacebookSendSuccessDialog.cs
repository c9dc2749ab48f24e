using Game.Dialogs;

namespace Game.Social.Gifts;

/// <summary>The gifts are on their way.</summary>
public sealed class FacebookSendSuccessDialog : PlainNoticeDialog;
