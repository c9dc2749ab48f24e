/*
 * Lights one reel's ground in the colour of a symbol and sets the particles on that symbol, with
 * isPlaying pairing each "in" with one "out".
 */
using Engine.Animation;

namespace Themes.Classic;

/// <summary>The glow behind one reel.</summary>
public sealed class DudivEdeVedaReelBgAnimation : Component
{
    [Child("Animation")] Image myImage = null!;
    [Child("Animation")] Animator? myAnimator = null;
    [Child("Particle")] Node? myParticleObj = null;

    bool isPlaying;

    public void PlayReelBgAnimation(BaseSymbolElement symbolElement, Colour[] colorList)
    {
        // A symbol without a colour is ignored, and a glow that is already lit stays as it was.
        if (symbolElement.symbolValue < 0 || symbolElement.symbolValue >= colorList.Length) return;
        myImage.Colour = colorList[symbolElement.symbolValue];
        if (myParticleObj != null)
            (myParticleObj.WorldPosition, myParticleObj.ActiveSelf) = (symbolElement.Node.WorldPosition, true);
        // A second call while lit changes colour and place without starting "in" again.
        if (!isPlaying) myAnimator?.Trigger("in");
        isPlaying = true;
    }

    public void StopReelBgAnimation()
    {
        if (!isPlaying) return;
        myAnimator?.Trigger("out");
        MonoFun.SetSceneObject_Active(myParticleObj, false);
        isPlaying = false;
    }
}
