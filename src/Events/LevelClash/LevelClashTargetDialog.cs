/*
 * Draws the player's progress towards the goal as a slider with one marker per level, next to the
 * highest free prize and an offer of double XP. InitUI fills in prize and offer first, since they
 * need no goal, and the track only if there is one. Closing it during a running goal can lead on
 * to a further sale dialog.
 */
namespace Events.LevelClash;

/// <summary>The road from the level at which the goal was set to the dragon's hoard.</summary>
public sealed class LevelClashTargetDialog : TradeUIDialog
{
    const string Levels = "ContentPanel/LevelPanel/", Offer = "Ledge/DoubleXPBtn/";

    public override bool StaysOpen => true;

    public override void InitUI()
    {
        // Assigned before base.InitUI, so that the base finds this dialog's own close button.
        BtnClose = Node.Get<Button>("Top/BtnClose");
        base.InitUI();
        Node.Write("ContentPanel/Prize/Text", LevelClashManager.GetHighGameCoin(isPay: false));
        DoubleXpOffer();
        if (LevelClashManager.Instance.levelClash is not { } task) return;
        LastCall.CountDown(this, task.endDateTime);
        InitLevelNode(task);
        AddCloseOnClick(() =>
        {
            // In the list of events it goes with the list, and whatever the player chose there comes next.
            if (IsInEventList || !LevelClashManager.Instance.IsDoing) return;
            // The further offer is skipped if the player has just bought or already has the
            // DoubleXp buff.
            if (!buyed && !BuffDataManager.Instance.CheckBuffExistByKey("DoubleXp"))
                LevelClashManager.Open("LevelClashSaleDialog");
        });
    }

    void DoubleXpOffer()
    {
        var sku = LevelClashManager.Package("DoubleXpOffer");
        Sell(Node.Get<Button>(Offer + "BuyBtn")!, sku, show: now => Node.Write(Offer + "Coins", now.finalCoins));
        if (sku == null) return;
        Node.Write(Offer + "BuyBtn/Text", $"ONLY {sku.PriceText}");
        // Whole-number division: a Count of 120 shows 2 hours, and 90 shows 1.
        Node.Write(Offer + "Count",
            $"{DictionaryUtil.GetIntByKey(sku.GetRewardItemByType("DoubleXp"), "Count") / 60}\n<size=22>HRS</size>");
    }

    void InitLevelNode(BaseTask task)
    {
        // At least 1, because the slider and the markers divide by span.
        var (player, span) = (UserProfile.Instance, Math.Max(1, (int)task.targetNum));
        // Counts back to the level where the road began: at level 53 with 3 levels done it is 50,
        // and a span of 5 makes the target 55.
        var (curLevel, slider) = (player.lv - (int)task.curNum, Node.Get<Slider>(Levels + "Slider")!);
        var doing = task.IsTaskDoing();
        Node.Write("ContentPanel/Text",
            doing ? $"Reach level {curLevel + span} and raid the dragon's hoard!"
            : "You have been to the hoard. The dragon will be back!");
        if (!doing) Node.Write("ContentPanel/Prize/Lead", "NEXT TIME UP TO");
        // Adds the part of the current level: 3 levels done and half of the next, out of 5, give
        // 0.7. The cap holds it at 1 once the goal is passed.
        slider.Value = Math.Min(1, (task.curNum + (float)player.GetCurrentLevelPercent()) / span);
        for (var j = 0; j <= span; j++)
        {
            var marker = Node.Find(Levels + "LevelNode")!.Add(Templates.Load("LevelClashMarker")!);
            // Spreads the markers evenly around the track's middle: at a width of 500 the first
            // sits at -250 and the last at 250.
            marker.AnchoredPosition = new(slider.Node.Size.X * ((float)j / span - 0.5f), 0);
            marker.Get<Image>()!.Palette = j == span ? "stars4" : j <= task.curNum ? "stars1" : "silver";
            // Once the goal is reached, the player's level no longer tells at which one the road began.
            marker.Write("Level", doing ? $"{curLevel + j}" : "");
            marker.Switch("Done", !doing);
            marker.Switch("Hero", j == task.curNum);
        }
    }
}
