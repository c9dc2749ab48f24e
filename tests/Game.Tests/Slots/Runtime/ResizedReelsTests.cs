/*
 * Plays the whole game through PlayedGame instead of the machine fixture, because real pointer
 * input and window sizes matter here. The machine is entered at one size, the stage is resized,
 * and taps at three heights are compared with whether each should spin.
 */
using System.Numerics;
using Engine.Layout;
using Game.Account;
using Game.Slots.Runtime;

namespace Game.Tests.Slots.Runtime;

/// <summary>A tap on the reels spins them, whatever shape the window has been given since the machine was entered.</summary>
public sealed class ResizedReelsTests
{
    [Theory]
    [InlineData(1280, 720, 1024, 768)]
    [InlineData(1024, 768, 1280, 720)]
    [InlineData(1024, 768, 1280, 720, true)]
    public void Only_the_reels_take_a_tap(float width, float height, float newWidth, float newHeight,
        bool duringBonus = false) =>
        PlayedGame.Run(Seat.Seasoned with { Window = new(width, height) }, game =>
        {
            game.Enter();
            game.Wait(1);
            if (duringBonus) game.Stage.Bus.Send(SlotControllerConstants.PlayBonusGameCameraInAniMsg);
            game.Wait(1);
            // In the bonus case the resize falls between the camera's way in and its way out, so
            // the way back has to end at the new layout.
            game.Stage.Resize(ScreenFit.For(new(newWidth, newHeight)).Stage);
            if (duringBonus) game.Stage.Bus.Send(SlotControllerConstants.PlayBonusGameCameraOutAniMsg);
            game.Wait(1);
            var reels = game.Machine.machineController.Node;
            // Above them lies the machine's name, or its jackpots.
            Assert.Equal("", string.Join(", ", new[] { (0.05f, true), (0.95f, true), (1.15f, false) }
                .Where(place => Spins(place.Item1) != place.Item2)
                .Select(static place => $"at {place.Item1:P0} of the reels' height: {!place.Item2}")));

            // The part is a share of the reels' height from their corner: 0.05 and 0.95 lie
            // inside, 1.15 lies 15% beyond the far edge. The spin is finished before returning, so
            // the next place is tried on resting reels.
            bool Spins(float part)
            {
                var spins = UserProfile.Instance.spinCount;
                game.Input.Move(reels.ToWorld(reels.Corner + reels.Size * new Vector2(0.5f, part)));
                game.Input.Press();
                game.Input.Release();
                game.Wait(0.5);
                var spun = UserProfile.Instance.spinCount != spins;
                game.FinishSpin();
                game.Wait(1);
                return spun;
            }
        });
}
