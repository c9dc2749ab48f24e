/*
 * Fills one box from its dict with picture, caption and star badge, then plays the clip for won or
 * missed. The dialog reads star afterwards to add up what flies to its bar.
 */
namespace Events.StoreExtraPrizes;

/// <summary>One box of the pick.</summary>
public sealed class StoreExtraPrizesPickItem : PlayAnimatorMono
{
    public const string WinAll = "WinAll";

    /// <summary>
    /// Stays 0 until Open has read the box.
    /// </summary>
    public int star { get; private set; }

    /// <param name="won">Else it shows in grey what it held.</param>
    public void Open(Dict box, bool won)
    {
        star = DictionaryUtil.GetIntByKey(box, "Star");
        var award = AwardNodeManager.CreateAwardNodeByDict(box)!;
        MonoFun.FindImageAndSetTexture(Node, "Open/Icon", award.Picture);
        MonoFun.FindTextAndSetText(Node, "Open/Text",
            award.Type == "Coins" ? Utilities.AbbreviateNumberWithOneF(award.Count) : award.Caption());
        MonoFun.FindTextAndSetText(MonoFun.FindSceneObjectAndSetActive(Node, "Open/Star", star > 0), "Text",
            FormattableString.Invariant($"{star}"));
        PlayAnimation(won ? "open" : "disable");
    }
}
