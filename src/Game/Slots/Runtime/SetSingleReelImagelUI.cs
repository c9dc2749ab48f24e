namespace Game.Slots.Runtime;

/// <summary>
/// The frame of one reel, whose picture follows a message: the reel's place (−1 for all) and the picture's.
/// </summary>
public class SetSingleReelImagelUI : Component
{
    public const string SetSingleReelPanelBGTextureMsg = "SetSingleReelPanelBGTextureMsg";

    /// <summary>Its place among its siblings.</summary>
    public int mReelIndex = -1;

    public Engine.Graphics.Image? mReelBgTexture;
    public List<string> mReelBGImageList = [];

    protected override void Created()
    {
        mReelIndex = Node.SiblingIndex;
        Listen<int, int>(SetSingleReelPanelBGTextureMsg, SetTexture);
    }

    void SetTexture(int reelIndex, int index)
    {
        if (reelIndex != -1 && reelIndex != mReelIndex) return;
        MonoFun.SetImage_Texture(mReelBgTexture,
            index >= 0 && index < mReelBGImageList.Count ? mReelBGImageList[index] : "");
    }
}
