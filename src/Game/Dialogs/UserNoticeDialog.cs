using Engine.Controls;
using Engine.Graphics;

namespace Game.Dialogs;

/// <summary>News from the server in place of the game, such as maintenance. Closing it starts the game anew.</summary>
public sealed class UserNoticeDialog : RestartDialog
{
    [Child("ContentPanel/Title")] Label mTitle = null!;
    [Child("ContentPanel/ScrollView/Viewport/Content")] Label mText = null!;
    [Child("ContentPanel/ScrollView")] ScrollView view = null!;
    [Child("ContentPanel/BtnAccept")] Button BtnAccept = null!;

    public override void InitUI()
    {
        base.InitUI();
        BtnAccept.Clicked.Add(() => Close());
        if (paras.ContainsKey("notice")) InitContent(paras);
    }

    /// <param name="content">The reply with its "notice".</param>
    public void InitContent(Dict content)
    {
        mTitle.Text = DictionaryUtil.GetStringValue(content, "", "notice", "title");
        mText.Text = DictionaryUtil.GetStringValue(content, "", "notice", "content");
        view.NormalisedPosition = new(0, 1);
    }
}
