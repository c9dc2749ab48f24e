using Engine.Animation;

namespace Events.CircleRoad;

/// <summary>The two dice of a roll and their sum, in the middle of the town.</summary>
public sealed class CircleRoadGameRollPanel : Component
{
    [Child("Die1")] Animator mDice1Animator = null!;
    [Child("Die2")] Animator mDice2Animator = null!;

    public void PlayRollDicesAnimation(int roll1, int roll2)
    {
        mDice1Animator.Trigger($"{IndieGameDicePanel.roll_Key}_{roll1}");
        mDice2Animator.Trigger($"{IndieGameDicePanel.roll_Key}_{roll2}");
        Node.Write("Text", roll1 + roll2);
    }
}
