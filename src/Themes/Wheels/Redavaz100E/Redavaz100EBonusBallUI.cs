namespace Themes.Wheels.Redavaz100E;

/// <summary>A light of the pinball board that the ball passes.</summary>
public class Redavaz100EBonusBallUI : PlayAnimatorMono
{
    /// <summary>Lights that stand so near to each other are neighbours.</summary>
    const float Reach = 150;

    /// <summary>Where the ball may go next, in any order.</summary>
    public IEnumerable<Redavaz100EBonusBallUI> GetRandomSortList() => Node.Parent!.GetAllBelow<Redavaz100EBonusBallUI>()
        .Where(next => next != this && (next.Node.LocalPosition - Node.LocalPosition).Length() < Reach)
        .OrderBy(_ => Stage.Random.Next());
}
