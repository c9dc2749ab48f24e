/*
 * Keeps the number of shots left: the game sets it on entering and takes one off per shot, while
 * targets add to it through the bus message.
 */
namespace Themes.Wheels.Redavaz100E;

/// <summary>Counts the shots that are left.</summary>
public class Redavaz100EBonusShotPanel : PlayAnimatorMono
{
    public const string AddRedavaz100EBonusShotCountMsg = nameof(AddRedavaz100EBonusShotCountMsg);

    [Child("Text")] Label mText = null!;

    public int mShotCount { get; private set; }

    protected override void Created()
    {
        base.Created();
        Listen<int>(AddRedavaz100EBonusShotCountMsg, addCount =>
        {
            RefreshText(mShotCount + addCount);
            PlayAnimation("add");
        });
    }

    /// <summary>
    /// The assignment inside the string stores the count as it is written, so number and text
    /// change together.
    /// </summary>
    public void RefreshText(int count) => mText.Text = $"{mShotCount = count}";

    public void OnBonusRoundStart()
    {
        RefreshText(mShotCount - 1);
        PlayAnimation("step");
    }
}
