/*
 * Fills a node with a slot machine's screen of 1280 by 720 that goes on changing without a game
 * behind it. Build adds the parts one after another through small helpers, which place a box and
 * put a component on it. Two components keep the picture busy: Spin moves the symbols in each
 * frame, and Roll renews a number now and then.
 */
using System.Globalization;
using System.Numerics;
using Engine.Graphics;
using Engine.Objects;

namespace Dev.Bench;

/// <summary>
/// A full machine for measuring: every cell a reel of its own that never rests, rolling numbers, bulbs, bars and
/// buttons.
/// </summary>
static class BenchScene
{
    static readonly string[] Symbols = ["cherries", "lemon", "orange", "grapes", "watermelon", "bell", "gem", "gift"];

    public static void Build(Node root)
    {
        Shape(root, "machineCard", 0, 0, 1280, 720, "fruit");
        Box(root, 0, 0, 1280, 620).Add(new Rays { Colour = new(1, 1, 1, 0.15f), Speed = 6 });
        Shape(root, "bar", 0, 0, 1280, 62);
        Amount(root, 128_465_000, "num", 30, 500, 10, 230, 44);
        Amount(root, 1_240, "pod", 26, 960, 10, 160, 44);
        string[] jackpots = ["grand", "major", "minor", "mini"];
        for (var i = 0; i < 4; i++)
        {
            Shape(root, "jackpot", 196 + i * 224, 72, 216, 66, jackpots[i]);
            Text(root, jackpots[i].ToUpperInvariant(), "label", 18, 196 + i * 224, 74, 216, 22);
            // The shift makes each jackpot a quarter of the one before: 12,805,400, then
            // 3,201,350, 800,337 and 200,084.
            Amount(root, 12_805_400 >> (2 * i), "num", 28, 206 + i * 224, 96, 196, 34);
        }
        Shape(root, "bulbFrame", 196, 146, 888, 450, "fruit").Node.Add(new Bulbs());
        Shape(root, "reelWell", 218, 168, 844, 406);
        for (var cell = 0; cell < 15; cell++)
        {
            // Cells run row by row in five columns: cell 7 is column 2 of row 1, at 558, 305. The
            // steps of 168 and 133 leave narrow gaps between the windows.
            var window = Box(root, 222 + cell % 5 * 168, 172 + cell / 5 * 133, 165, 131);
            // Cuts off the symbols that Spin places below and above the window.
            window.Add(new Mask());
            window.Add(new Image { Colour = new(0xFFFBEF) });
            // Speeds run from 0.05 to 0.092 of a cell per frame, so no two reels stay in step.
            window.Add(new Spin { Speed = 0.05f + cell * 0.003f });
        }
        for (var i = 0; i < 6; i++)
        {
            // Even numbers go to the left edge and odd ones to the right, in three rows: 3 lands
            // at 1120, 300.
            var (x, y) = (i % 2 == 0 ? 40 : 1120, 170 + i / 2 * 130);
            Shape(root, "eventPlate", x + 10, y, 84, 84, "event-missions");
            Picture(root, Symbols[i], x + 16, y - 6, 72, 72);
            Shape(root, "time", x, y + 76, 104, 32);
            Text(root, "05:12:40", "num", 18, x, y + 76, 104, 32);
        }
        Shape(root, "bottomBar", 0, 610, 1280, 110, "fruit");
        Shape(root, "pod", 190, 646, 214, 52);
        Amount(root, 50_000, "num", 28, 190, 646, 214, 52);
        Shape(root, "pod", 506, 646, 374, 52);
        Amount(root, 1_845_200, "num", 34, 506, 646, 374, 52);
        Shape(root, "accept", 904, 638, 160, 60);
        Text(root, "MAX BET", "accept", 28, 904, 637, 160, 60);
        Shape(root, "spinRing", 1092, 536, 172, 172);
        Shape(root, "spinDome", 1106, 550, 144, 144);
        Text(root, "SPIN", "buy", 52, 1092, 534, 172, 172);
        Text(root, "ALL WINS ARE PAID FROM LEFT TO RIGHT ON ADJACENT REELS", "head", 20, 240, 560, 800, 30);
    }

    static Node Box(Node root, float x, float y, float width, float height) =>
        root.Add("Part").Box(x, y, width, height);

    /// <summary>
    /// Returns the image so that a caller can add more to its node, as the frame does with its
    /// bulbs.
    /// </summary>
    static Image Shape(Node root, string style, float x, float y, float width, float height, string palette = "") =>
        Box(root, x, y, width, height).Add(new Image { Style = style, Palette = palette });

    static void Picture(Node root, string name, float x, float y, float width, float height) =>
        Box(root, x, y, width, height).Add(new Image { Picture = name });

    static void Text(Node root, string text, string style, float size, float x, float y, float width, float height) =>
        Box(root, x, y, width, height).Add(new Label { Text = text, Style = style, Size = size });

    /// <summary>
    /// The label gets no text here: Roll, on the same node, writes it at the next frame whose
    /// number divides by ten.
    /// </summary>
    static void Amount(Node root, long from, string style, float size, float x, float y, float width, float height)
    {
        var node = Box(root, x, y, width, height);
        node.Add(new Label { Style = style, Size = size, FixedDigits = true });
        node.Add(new Roll { Value = from });
    }

    /// <summary>A strip of four symbols that moves by its anchors, as the game's reels do.</summary>
    sealed class Spin : Component
    {
        public float Speed;
        /// <summary>
        /// How far the strip has moved, in cells, from 0 to just below 1.
        /// </summary>
        float _at;

        protected override void Created()
        {
            for (var i = 0; i < 4; i++)
                Node.Add("Symbol").Add(new Image { Picture = Symbols[Stage.Random.Next(Symbols.Length)] });
        }

        protected override void Update()
        {
            // Past a whole cell the strip starts over: 0.98 and a speed of 0.05 give 0.03.
            _at = (_at + Speed) % 1;
            for (var i = 0; i < 4; i++)
            {
                // Anchors are parts of the window's height, and the four symbols start from one
                // cell below it. At 0.25, symbol 1 has its bottom at -0.25 and reaches from -0.2
                // to 0.7 with its margins, while symbol 2 follows above.
                var bottom = i - 1 - _at;
                var symbol = Node.Children[i];
                symbol.SetAnchors(new(0.1f, bottom + 0.05f), new(0.9f, bottom + 0.95f));
                // Without offsets the anchors alone give place and size.
                symbol.OffsetMin = symbol.OffsetMax = Vector2.Zero;
            }
        }
    }

    /// <summary>A number that grows by a little in every tenth frame.</summary>
    sealed class Roll : Component
    {
        /// <summary>
        /// The number before the next step; the first text already shows 37 more, so 1,240 appears
        /// as 1,277.
        /// </summary>
        public long Value;

        protected override void Update()
        {
            // The text is made anew in one frame of ten only and stays the same in the nine
            // between.
            if (Stage.Clock.Frame % 10 != 0) return;
            Value += 37;
            // Needs a Label on the same node, which Amount adds.
            Get<Label>()!.Text = Value.ToString("N0", CultureInfo.InvariantCulture);
        }
    }
}
