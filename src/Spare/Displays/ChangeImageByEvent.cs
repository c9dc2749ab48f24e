using Game.Resources;

namespace Spare.Displays;

/// <summary>Shows a picture that has to be downloaded; until then the one of the screen.</summary>
public sealed class ChangeImageByEvent : Component
{
    public string texturePath = "";

    protected override void Created()
    {
        if (texturePath != "" && Get<Image>() is { } image)
            ResManager.Instance.SetResImage(texturePath, picture => MonoFun.SetImage_Texture(image, picture));
    }
}
