using Engine.Controls;
using Engine.Graphics;
using Game.Slots.Data;

namespace Game.Slots.Panels;

/// <summary>
/// A button of the bar that has another look for members of the winner club. Looks are style records.
/// </summary>
public class SlotBottomButton : Component
{
    public string normalSprite = "", pressSprite = "", changeSprite = "", changePress = "";

    protected override void Created()
    {
        ButtonImageChange();
        Listen(BuffDataManager.RefreshBuffMsg, ButtonImageChange);
        Listen("WinnerClubEnd", ButtonImageChange);
    }

    public void ButtonImageChange()
    {
        var club = SlotServices.Current.WinnerClub is { IsWinnerClubMachine: true }
            && BuffDataManager.Instance.CheckBuffExistByKey("WinnerClub");
        SetImage(club ? changeSprite : normalSprite);
        SetSpritSate(club ? changePress : pressSprite);
    }

    public virtual void SetImage(string style)
    {
        if (style != "" && Get<Image>() is { } image) image.Style = style;
    }

    /// <summary>Its look while it is held.</summary>
    public virtual void SetSpritSate(string pressed)
    {
        if (Get<Button>() is { } button) button.PressedPicture = pressed;
    }
}
