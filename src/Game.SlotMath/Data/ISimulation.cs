namespace Game.Slots.Data;

/// <summary>Stands in for scene and player while a machine is played by its rules alone.</summary>
public interface ISimulation
{
    /// <summary>Coins that the scene credits by a request of its own, beside the spin's win.</summary>
    /// <param name="feature">What they count for in the report; it has come with this.</param>
    void Credit(double coins, string feature = MachineFeature.Bonus);

    /// <summary>The same for a jackpot, whose pool starts anew.</summary>
    void CreditJackpot(double coins, int level);

    /// <summary>The last spin of a small machine, which the scene reports as a spin of its own.</summary>
    void CreditSpin(MachineData small, string feature);

    /// <summary>The player chooses one of so many: from 0.</summary>
    /// <param name="own">What the machine takes for who leaves it to it, where not any choice will do.</param>
    int Pick(int choices, int? own = null);
}
