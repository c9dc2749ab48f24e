/*
 * Covers a reel full of wilds with one tall mark and hides the reel's own animations meanwhile.
 * Each layout raises Made, so Dress resets the clip of every reel and sizes the pictures. Update
 * then tests the reels each frame and plays a clip only when it differs from the last one, kept in
 * _clips.
 */
using System.Numerics;
using Engine.Graphics;
using Game.Slots.Runtime;

namespace Game.Slots.Kit;

/// <summary>Shows one tall picture over each reel that stands full of wilds. It wins in their place.</summary>
public sealed class StackedWilds : ReelMarks
{
    /// <summary>Painted as large as a reel.</summary>
    public string picture = "TileStack";

    /// <summary>The name of the symbol that stacks; empty for any wild.</summary>
    public string symbol = "";

    /// <summary>
    /// One entry for each reel of Followed. Empty until the first layout, so Update does not touch
    /// Followed while it is null.
    /// </summary>
    string[] _clips = [];

    public StackedWilds()
    {
        // Dress and Update ask for row 0 of each reel, which needs perReel; hidden keeps a mark
        // unseen until Play shows it.
        perReel = hidden = true;
        Made.Add(Dress);
    }

    void Dress()
    {
        var reels = Followed!.Reels;
        _clips = [.. reels.Select(_ => "out")];
        for (var i = 0; i < reels.Count; i++)
        {
            var configs = reels[i].elementConfigs;
            var size = new Vector2(configs.ReelWidth, configs.PanelHeight * reels[i].reelConfig.relativeHeight);
            var tall = Sprite.InCell(picture, size).Picture;
            At(i)!.Get<Image>("Picture")!.Picture = At(i)!.Get<Gleam>("Gleam")!.Picture = tall;
            if (SceneRenderer.Of(Followed.Stage).HasDrawn) Pictures.Find(tall)?.Preload();
        }
    }

    protected override void Update()
    {
        for (var i = 0; i < _clips.Length; i++)
        {
            var reel = Followed!.Reels[i];
            // From "out" a full reel goes to "in" and stays there until it wins; after "win" it
            // falls to "rest". Only a reel that is no longer full gets "out" again.
            var clip = !IsFull(reel) ? "out" : _clips[i] is "out" ? "in" : Wins(reel) ? "win" : _clips[i] is "in"
                ? "in" : "rest";
            if (clip == _clips[i]) continue;
            Play(i, 0, _clips[i] = clip);
            // The single wilds would show around it as they swell.
            reel.AnimationReel?.GetOrAdd<Group>().Alpha = clip == "out" ? 1 : 0;
        }
    }

    bool IsFull(BaseReel reel)
    {
        var machine = reel.machineController;
        // A reel that runs never counts as full, whatever its cells hold; nor does one with fewer
        // than two rows.
        var runs = machine.State != GameState.READY && !reel.isStop && reel.IndexOfRunning >= 0;
        if (runs || reel.ElementNumber < 2) return false;
        for (var row = 0; row < reel.ElementNumber; row++)
        {
            if (!reel.positionMap.TryGetValue(row, out var cell)) return false;
            var info = machine.machineData.itemManager.elementInfos.GetValueOrDefault(cell.symbolValue);
            if (info == null || (symbol == "" ? !info.isWild : info.name != symbol)) return false;
        }
        return true;
    }

    static bool Wins(BaseReel reel)
    {
        foreach (var cell in reel.Elements)
            if (cell.AnimationGO is { ActiveSelf: true }) return true;
        return false;
    }
}
