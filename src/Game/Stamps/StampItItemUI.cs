using Engine.Animation;
using Game.Audio;

namespace Game.Stamps;

/// <summary>A place for a stamp.</summary>
public sealed class StampItItemUI : PlayAnimatorMono
{
    /// <summary>Puts the card's first stamps on the places below a node.</summary>
    public static void Fill(Node? places, int count)
    {
        foreach (var (place, stamp) in (places?.GetAllBelow<StampItItemUI>() ?? []).Zip(StampCard.Stamps.Take(count)))
            place.SetImage(stamp);
    }

    public void SetImage(int d)
    {
        MonoFun.FindSceneObjectAndSetActive(Node, "Stamp/Gold", d != StampCard.Diamond);
        MonoFun.FindSceneObjectAndSetActive(Node, "Stamp/Diamond", d == StampCard.Diamond);
    }

    public void OnStampItPlay(int d)
    {
        SetImage(d);
        MonoFun.PlayAnimation(Get<Animator>(), "play");
        AudioEntity.Instance.PlayEffect("Hit");
    }
}
