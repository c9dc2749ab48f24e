using Engine.Graphics;
using Events.Album;
using Game.Slots.Runtime;

namespace Events.Tests.Album;

/// <summary>A newcomer who hasn't opened the album yet goes from machine to machine.</summary>
public sealed class AlbumTipTests
{
    [Fact]
    public void The_album_announces_itself_once_a_run_and_by_its_name()
    {
        PlayedGame.Run(Seat.Newcomer with { Level = 12, Events = ["BrixaCardGame"] }, static game =>
        {
            List<string> told = [];
            foreach (var machine in (string[])["OrchardRiot", "SugarVolcano", "CloverKettle", "OrchardRiot"])
            {
                game.Enter(machine);
                var tip = game.Stage.Root.GetAllBelow<NewAlbumTip>(hidden: true)
                    .Find(static tip => tip.Node.Path.Contains("SlotBrixaCardButton"))!;
                if (game.Within(4, () => tip.isOpening || tip.open))
                    told.Add(tip.Node.GetBelow<Label>(hidden: true)!.Text);
                game.GoToLobby();
            }
            var text = Assert.Single(told);
            Assert.Contains("ALBUM", text);
        });
    }
}
