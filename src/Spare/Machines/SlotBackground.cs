/*
 * Gives both pictures the same texture or the same colour, so that they change together; colouring
 * passes over a picture that is not set.
 */
namespace Spare.Machines;

/// <summary>A background of two pictures.</summary>
public class SlotBackground : Component
{
    public Image? bg1, bg2;

    public void ChangeSprite(string bgSprite)
    {
        MonoFun.SetImage_Texture(bg1, bgSprite);
        MonoFun.SetImage_Texture(bg2, bgSprite);
    }

    public void ChangerColor(float c_r, float c_g, float c_b, float c_a)
    {
        if (bg1 != null) bg1.Colour = new(c_r, c_g, c_b, c_a);
        if (bg2 != null) bg2.Colour = new(c_r, c_g, c_b, c_a);
    }
}
