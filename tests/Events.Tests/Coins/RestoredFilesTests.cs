/*
 * Puts the game's saved files and the server's record out of step and checks that no coins are
 * paid or announced twice or wrongly. The first test restores an old balance file after its debt
 * has been paid; the second lets a purchase fail on its way and has the server refuse it when the
 * game next starts. Both kill the game, so that the next start has only its files to go by.
 */
using Engine.Input;
using Game.Account;
using Game.Platform;
using Game.Shop;
using Server;
using Server.Requests;

namespace Events.Tests.Coins;

/// <summary>Somebody has put back the game's files or the players' file, and the other is newer.</summary>
public sealed class RestoredFilesTests
{
    [Fact]
    public void What_a_machine_owed_is_paid_once() => PlayedGame.Run(Seat.Seasoned, static game =>
    {
        game.Enter();
        game.SpinUntil(static () => BalanceOutbox.Instance.Owed > 0);
        // The debt and its file have to be caught now, while the win is still owed. The next start
        // pays it.
        var (owed, file) = (BalanceOutbox.Instance.Owed, Path.Combine(Device.Current.DataPath, "balance"));
        var (before, old) = (game.Server.Setup.Read(game.Uid).Coins, File.ReadAllBytes(file));
        game.Restart(killed: true);
        game.CloseDialogs();
        game.Settle();
        Assert.Equal(before + owed, game.Coins);
        // The old file names the same debt again, though the server has already booked it. Paying
        // by the file alone would give before + 2 × owed.
        File.WriteAllBytes(file, old);
        game.Restart(killed: true);
        game.CloseDialogs();
        game.Settle();
        Assert.Equal((before + owed, before + owed), (game.Server.Setup.Read(game.Uid).Coins, game.Coins));
        Assert.Equal(game.Coins, game.Number("TopBar/Middle/Coins/Text"));
    });

    [Fact]
    public void Nobody_is_thanked_for_a_purchase_that_the_server_refuses() => PlayedGame.Run(Seat.Seasoned,
        static game =>
    {
        var before = game.Coins;
        PaymentManager.BuyCoins(PaymentManager.GetInstance.getSku("Shop_49_99")!);
        game.Until(() => game.Shows("LocalStoreDialog/ContentPanel/BtnAccept"));
        game.Wait(1);
        // Loses only requests whose path ends so, and only for half a second: the payment has gone
        // through, but its order isn't booked.
        game.Server.Faults = static path => path.EndsWith("hr") ? Fault.LoseRequest : Fault.None;
        game.Input.Click("LocalStoreDialog/ContentPanel/BtnAccept");
        game.Wait(0.5);
        game.Server.Faults = null;
        game.Server.Setup.OnAnswered = static (_, call) =>
        {
            // Takes the order out of each reply and refuses each call that carries an order
            // number, as a server would that has never heard of it.
            call.Reply.Remove("order");
            if (call.Text("orderid") != "") throw new Refusal("No such order");
        };
        game.Met.Clear();
        game.Restart(killed: true);
        game.Wait(3);
        game.CloseDialogs();
        Assert.DoesNotContain(nameof(PurchaseSuccessDialog), game.Met);
        Assert.Equal(before, game.Coins);
        game.Errors.Forgive(nameof(SlotUpdataAsset));
        // The refusal must turn up among the errors, which shows that the restarted game did
        // present its order.
        game.Errors.Expect("No such order");
    });
}
