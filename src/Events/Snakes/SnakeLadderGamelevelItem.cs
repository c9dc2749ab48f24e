using static Events.Snakes.Shortcuts;

namespace Events.Snakes;

/// <summary>One level of the list: locked, being played, or done.</summary>
public sealed class SnakeLadderGamelevelItem : PlayAnimatorMono
{
    /// <summary>The animal of each level.</summary>
    public List<string> stageBgSpriteList = [];

    public void IndieGamelevelItemInit(int nLevel, Action callBack)
    {
        Node.Name = $"Level{nLevel}";
        PlayAnimation(Temple.GetGameLevelAniTriggerByOrder(nLevel));
        Node.Write("Title", $"LEVEL {nLevel}");
        Node.Get<Image>("Window")!.Palette = SnakeLadderPosNode.PaletteOf(nLevel);
        if (stageBgSpriteList.ElementAtOrDefault(nLevel - 1) is { } animal)
            MonoFun.FindImageAndSetTexture(Node, "Animal", animal);
        Node.Get<CommonAwardPanel>("AwardPanel")!.RefreshUI(Temple.GetmLevelAwardListNodeByOrder(nLevel));
        // Above the open board the button leads to the boosters.
        if (Temple.IsBoardShowing) Node.Write("BtnAccept/Text", "BOOST");
        Node.OnTap("BtnAccept", callBack);
    }
}
