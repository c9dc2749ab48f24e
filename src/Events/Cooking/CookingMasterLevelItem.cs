/*
 * Draws one level of the map from its place relative to NowLevel, with its dish and award.
 * NewLevel and NewRound make the current level play its unlocking, and its play button closes the
 * map and opens the bistro.
 */
using static Events.Cooking.Bistro;

namespace Events.Cooking;

/// <summary>One level of the map: done, in play or locked.</summary>
public sealed class CookingMasterLevelItem : PlayAnimatorMono
{
    public int levelIndex;

    /// <summary>The dish that stands for it.</summary>
    public string dishIndex = "";

    protected override void Created()
    {
        base.Created();
        InitLevelItemStatus();
        Node.ShowDish("Dish", dishIndex);
        Node.Get<CookingMasterAwardPanel>("NotDonePanel/AwardPanel")!
            .RefreshUI(Kitchen.GetLevelAwardNodeListByIndex(levelIndex, sort: false));
        Node.Write("NotDonePanel/LevelText", levelIndex + 1);
        Node.OnTap("NotDonePanel/DoingPanel/BtnPlay", Play);
        Listen(CookingMsg.NewRound, OnNewCookingMasterLevel);
        Listen(CookingMsg.NewLevel, OnNewCookingMasterLevel);
    }

    public void InitLevelItemStatus()
    {
        // Levels count from 0, though the text shows one more: with NowLevel at 2, items 0 and 1
        // are done, 2 is in play and 3 is locked.
        PlayAnimation(levelIndex < Kitchen.NowLevel ? "doneidle" : levelIndex > Kitchen.NowLevel ? "lock" : "doing");
        Node.Write("NotDonePanel/DoingPanel/BtnPlay/Text", $"LEFT:{Utilities.AbbreviateNumberNoF(Kitchen.Currency)}");
    }

    public void OnNewCookingMasterLevel()
    {
        // Other items keep the animation they have.
        if (levelIndex == Kitchen.NowLevel) PlayAnimation("unlock");
    }

    /// <summary>The bistro may lie open below the map already.</summary>
    void Play()
    {
        // A tap does nothing unless the dialog around the item is in its Normal state.
        if (Node.GetAbove<UIDialog>() is not { MUIDisplayState: UIDisplayState.Normal } map) return;
        map.Close();
        // Step 2 is the map's last hint, so playing from it moves the tutorial on before the
        // bistro opens; at other steps the index stays.
        if (Kitchen is { guide: true, mGuideIndex: 2 }) Kitchen.mGuideIndex = 3;
        Kitchen.OpenIndieGameMainPanelDialog();
    }
}
