using static Events.Snakes.Shortcuts;

namespace Events.Snakes;

/// <summary>The levels side by side with their prizes, and the final prize above them.</summary>
public sealed class SnakeLadderGameLevelDialog : UIDialog
{
    const float LevelNode_Widtch = 290;

    [Child("ContentPanel/ScrollView/Viewport/Content")] Node content = null!;

    public override void InitUI()
    {
        base.InitUI();
        // The board behind it tells of the end itself.
        CountdownText.Start(Node, "Top/Time/Text", Temple.GetExpireDateTime(),
            Temple.IsBoardShowing ? ForceClose : () => LastCall.Close(this), form: TimeForm.DaysUpper);
        Node.Get<CommonAwardPanel>("ContentPanel/Final/AwardPanel")!.RefreshUI(Temple.GetFinalAwardList());
        for (var level = 1; level <= Temple.GetLevelCount(); level++)
            content.Add(Templates.Load("SnakesLevel")!).Get<SnakeLadderGamelevelItem>()!
                .IndieGamelevelItemInit(level, Accept);
        if (Temple.mNowLevel > 2) this.After(0.3f, ScrollToLevel);
    }

    /// <summary>The present level comes to stand second from the left, as far as the list goes.</summary>
    void ScrollToLevel()
    {
        var way = Math.Clamp(content.Size.X - content.Parent!.Size.X, 0, LevelNode_Widtch * (Temple.mNowLevel - 2));
        MonoFun.TweenRectTransformPosX(content, -way, way / LevelNode_Widtch * 0.3f);
    }

    void Accept()
    {
        if (MUIDisplayState != UIDisplayState.Normal) return;
        Close();
        if (Temple.IsBoardShowing)
        {
            Temple.OpenIndieGameBuffDialog();
            return;
        }
        SnakeLadderGameManager.IsInGameLevel = true;
        Temple.OpenIndieGameMainPanelDialog();
    }
}
