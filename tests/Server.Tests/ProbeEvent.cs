/*
 * Gives the server's tests a small live event to play with: File holds its calendar and rules as
 * JSON in single quotes, and the class adds what happens on a move, a spin and the end of a round.
 * Register is a module initializer, so the event and its task list are in the server's static
 * tables before any code of this assembly uses them.
 */
using System.Runtime.CompilerServices;
using Game.Data;
using Server.Economy;
using Server.Features;
using Server.Live;
using Server.Requests;

namespace Server.Tests;

/// <summary>
/// The smallest event: a move costs a key and is worth a point. It runs only on servers that get its file.
/// </summary>
public sealed class ProbeEvent : LiveEvent<EventRules, EventState>
{
    public const string File = """
        {
          'calendar': { 'period': 7, 'length': 3, 'level': 5 },
          'rules': {
            'earning': { 'spins': 4, 'start': 2, 'most': 4 },
            'dash': [{ 'type': 'SpinTime', 'count': 2, 'reward': [{ 'Type': 'Gems', 'Count': 7 }] }],
            'ranks': { 'rivals': 9, 'best': 20, 'pool': 100 }
          },
          'always': { 'QMActions': { 'OpenProbe': { 'Type': 'OpenDialog' } } },
          'running': {
            'Probe': {
              'LastDay': '@end-1d',
              'Skus': { 'ProbeKeys': { 'PricePoint': 'P_0_99' } },
              'ProbeRankReward': { 'Main': { 'RewardList': [
                { 'Rank': '1,1', 'PrizeRate': 0.5, 'Reward': [{ 'Type': 'Gems', 'Count': 9 }] }
              ] } }
            }
          }
        }
        """;

    public static readonly TaskList List = new("ProbeList");

    ProbeEvent() : base("Probe") => Card("ProbeKey");

    [ModuleInitializer]
    internal static void Register()
    {
        FeatureTable.Add(new ProbeEvent());
        Tasks.Add(List);
    }

    protected override Dict Receive(Call call, EventState state)
    {
        state.Points++;
        state.Spend();
        return [];
    }

    /// <summary>
    /// On the machine "Broken" it first gives 1,000 gems and then throws. The order matters: a test
    /// can see whether the half-done work of a failing event stays with the player.
    /// </summary>
    protected override void OnSpin(Call call, EventState state, Spin spin)
    {
        if (spin.Machine != "Broken") return;
        call.Player.Gems += 1000;
        throw new InvalidOperationException("out of order");
    }

    /// <summary>
    /// One VIP point per ended round is a mark that tests can count.
    /// </summary>
    protected override void OnRoundEnded(Call call, EventState state, Round round) => call.Player.VipPoints++;
}
