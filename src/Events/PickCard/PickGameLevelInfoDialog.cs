/*
 * Builds one item per level from a hidden prefab, side by side on a scrolling strip, and marks
 * each as done, in play or locked by comparing it with the manager's LevelIndex. The strip then
 * slides so that the level in play comes into view. Figures are read from the manager once, when
 * the dialog is set up.
 */
using Engine.Animation;

namespace Events.PickCard;

/// <summary>The track of all levels, which glides to the one in play.</summary>
public sealed class PickGameLevelInfoDialog : UIDialog
{
    const float SecondsPerLevel = 0.7f;

    [Child("ContentPanel/ScrollView")] ScrollView _view = null!;
    [Child("ContentPanel/ScrollView/Viewport/Content")] Node parentTransfm = null!;
    [Child("HidePanel/PickGamelevelItem")] Node pickGamelevelItemPrefab = null!;

    /// <summary>
    /// Both the strip's width and the items' positions derive from this, so it has to match the
    /// prefab's width.
    /// </summary>
    public float LevelNode_Widtch = 363;

    /// <summary>A picture for each level; the last serves all further ones.</summary>
    public List<string> taskIndexSpriteList = [];

    static PickGameManager Board => PickGameManager.Instance;

    public override void InitUI()
    {
        base.InitUI();
        var count = Board.GetLevelCount();
        Node.ShowLastBuff("ContentPanel/BuffImage");
        Node.Write("ContentPanel/CoinsText/Text", Coins(count));
        CountdownText.Start(Node, "ContentPanel/Time/Text", Board.GetExpireDateTime());
        parentTransfm.SizeDelta = parentTransfm.SizeDelta with { X = LevelNode_Widtch * count };
        for (var level = 1; level <= count; level++) PickGamelevelItemInit(level);
        this.After(0.3f, () =>
        {
            // At level 5 the way is 363 * 3 = 1089, which keeps level 4 in view on the left and
            // takes 3 * 0.7 = 2.1 seconds. The cap stops the strip at its right end; levels 1 and
            // 2 give no positive way, so nothing moves.
            var way = Math.Min(parentTransfm.Size.X - _view.ViewSize.X, LevelNode_Widtch * (Board.LevelIndex - 2));
            if (way > 0)
                parentTransfm.MoveTo(parentTransfm.AnchoredPosition with { X = -way },
                    way / LevelNode_Widtch * SecondsPerLevel);
        });
    }

    /// <summary>Finds have raised those of the level in play.</summary>
    internal static long Coins(int level) =>
        (long)Math.Round((Board.GetLevelCoinsNodeByIndex(level - 1)?.GetCountInLongType() ?? 0)
            * (level == Board.LevelIndex ? 1 + Board.addition : 1));

    void PickGamelevelItemInit(int level)
    {
        var item = Copy.Of(pickGamelevelItemPrefab, parentTransfm, $"Level{level}");
        // Half a width in from the item's left edge: 181.5 for level 1, 544.5 for level 2.
        item.AnchoredPosition = new(LevelNode_Widtch * (level - 0.5f), 0);
        item.Write("Title", $"LEVEL {level}");
        item.Write("Coins/Text", Coins(level));
        item.Write("DoingPanel/Text", $"Picks Left: {Board.GetGameCardCount()}");
        // With three pictures, level 2 takes index 1 and level 5 takes index 2. The list needs at
        // least one picture.
        MonoFun.FindImageAndSetTexture(item, "Index",
            taskIndexSpriteList[Math.Min(level, taskIndexSpriteList.Count) - 1]);
        item.OnTap("DoingPanel/BtnAccept", Close);
        item.Get<PlayAnimatorMono>()!
            .PlayAnimation(level < Board.LevelIndex ? "done" : level > Board.LevelIndex ? "locking" : "doing");
    }
}
