using Engine.Graphics;
using Game.Slots.Kit;

namespace Game.Lobby;

/// <summary>Puts a machine's logo, or else its name, with its colours and pictures on a card.</summary>
public sealed class MachineCardArt : Component
{
    [Child("Title")] Label title = null!;
    [Child("Logo")] Image logo = null!;
    [Child("Scene/Hero")] Image hero = null!;
    [Child("Scene/Left")] Image left = null!;
    [Child("Scene/Right")] Image right = null!;

    public void Show(MachineArt art)
    {
        (title.Text, logo.Picture) = (art.Title, MachineLook.Logo(art.Machine));
        title.Enabled = logo.Picture == "";
        (hero.Picture, left.Picture, right.Picture) = (art.Picture(0), art.Picture(1), art.Picture(2));
        foreach (var image in Node.GetAllBelow<Image>())
            if (image.Palette != "") image.Palette = art.Palette;
    }
}
