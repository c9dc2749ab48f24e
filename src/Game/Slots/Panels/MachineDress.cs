using Engine.Graphics;
using Game.Slots.Kit;
using Game.Slots.Runtime;

namespace Game.Slots.Panels;

/// <summary>
/// Gives what all machines share the colours and pictures of the one that is played: the palette "machine" becomes its
/// own, and the heroes its card's pictures, unless the screen has set them. A feature's dialog gets its frame and logo.
/// </summary>
public class MachineDress : Component
{
    const string Any = "machine";

    public string leftHero = "Animation/ContentPanel/HeroLeft", rightHero = "Animation/ContentPanel/HeroRight";

    protected override void Created() => Dress();

    internal void Dress()
    {
        if (Node.Find("Animation/ContentPanel/Cabinet") is { } cabinet)
            Frame(cabinet, SlotController.machineName ?? "");
        var entry = QMConfig.Instant.GetDictionaryValue("SlotInfo", SlotController.machineName ?? "");
        if (DictionaryUtil.GetStringValue(entry, "", "Palette") is { Length: > 0 } palette)
        {
            foreach (var image in Node.GetAllBelow<Image>(true))
                if (image.Palette == Any) image.Palette = palette;
            foreach (var rays in Node.GetAllBelow<Rays>(true))
                if (rays.Palette == Any) rays.Palette = palette;
            foreach (var label in Node.GetAllBelow<Label>(true))
                if (label.Palette == Any) label.Palette = palette;
        }
        var pictures = DictionaryUtil.GetStringValue(entry, "", "Card")
            .Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (pictures.Length == 0) pictures = ["gem", "coin"];
        Show(leftHero, 0);
        Show(rightHero, 1);

        void Show(string path, int index)
        {
            if (Node.Get<Image>(path) is not { Picture: "" } hero) return;
            if (index < pictures.Length) hero.Picture = pictures[index];
            else hero.Enabled = false;
        }
    }

    /// <summary>In place of the plain "Frame" beside it.</summary>
    static void Frame(Node cabinet, string machine)
    {
        if (MachineLook.Frame(machine) is not { } frame || frame.Find("Reels") is not { } window) return;
        cabinet.Add(frame.Stretch()).SiblingIndex = 0;
        window.Add("Ground").Stretch().Add(new Image { Style = "cabinetGround", Palette = Any });
        cabinet.Get<Image>("Logo")?.Picture = MachineLook.Logo(machine);
        cabinet.Parent!.Find("Frame")?.ActiveSelf = false;
    }
}
