using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Graphics;
using Raylib_cs;

namespace Desktop;

/// <summary>
/// Draws frames on the graphics card: one vertex format, one shader, one call for each run of quads on a page.
/// </summary>
public sealed unsafe partial class RaylibTarget : IDrawTarget, IDisposable
{
    const int QuadsPerBuffer = 16384, Float = 0x1406, UnsignedByte = 0x1401, Uniform2 = 1;
    const int MinFilter = 0x2801, MagFilter = 0x2800, WrapS = 0x2802, WrapT = 0x2803, Linear = 0x2601,
        ClampToEdge = 0x812F;
    const int ReadFrame = 0x8CA8, DrawFrame = 0x8CA9, ColourBits = 0x4000;

    const string VertexShader = """
        #version 330
        layout(location = 0) in vec2 position;
        layout(location = 1) in vec2 uv;
        layout(location = 2) in vec4 colour;
        layout(location = 3) in vec4 effect;
        layout(location = 4) in vec2 field;
        uniform vec2 view;
        uniform vec2 stretch;
        out vec2 vUv;
        out vec4 vColour;
        out vec4 vEffect;
        out vec2 vField;
        void main()
        {
            vUv = uv * stretch;
            vColour = colour;
            vEffect = effect;
            vField = field;
            gl_Position = vec4(position * view, 0.0, 1.0);
        }
        """;

    // Page and colour have their alpha multiplied in. effect: x distance field, y gray, z shape only.
    const string PixelShader = """
        #version 330
        in vec2 vUv;
        in vec4 vColour;
        in vec4 vEffect;
        in vec2 vField;
        uniform sampler2D page;
        out vec4 result;
        void main()
        {
            vec4 texel = texture(page, vUv);
            texel = mix(texel, vec4(clamp((texel.a - vField.x) * vField.y + 0.5, 0.0, 1.0)), vEffect.x);
            texel = mix(texel, texel.aaaa, vEffect.z) * vColour;
            result = vec4(mix(texel.rgb, vec3(dot(texel.rgb, vec3(0.299, 0.587, 0.114))), vEffect.y), texel.a);
        }
        """;

    // A whole page takes 64 MB, a low one 28: that is room for a newcomer's scenes.
    const int LowHeight = 1792;

    /// <summary>A large window needs whole pages anyway.</summary>
    bool FillsPages => View.Y > 1080;

    readonly List<(uint Texture, int Height)> _pages = [];
    readonly List<(uint Array, uint Buffer)> _buffers = [];
    readonly uint _shader, _indices;
    readonly int _view, _stretch;
    readonly Backdrop _backdrop = new();
    (uint Frame, uint Picture, Vector2 View) _kept;
    int _pageSize;

    public RaylibTarget()
    {
        _shader = Compile();
        LetCompilerGo();
        fixed (byte* name = "view\0"u8) _view = Rlgl.GetLocationUniform(_shader, (sbyte*)name);
        fixed (byte* name = "stretch\0"u8) _stretch = Rlgl.GetLocationUniform(_shader, (sbyte*)name);
        var corners = new ushort[QuadsPerBuffer * 6];
        for (var i = 0; i < QuadsPerBuffer; i++)
            for (var k = 0; k < 6; k++) corners[i * 6 + k] = (ushort)(i * 4 + (k < 3 ? k : k == 3 ? 0 : k - 2));
        // As plain data: macOS takes indices only for a vertex array, and those come later.
        fixed (ushort* data = corners) _indices = Rlgl.LoadVertexBuffer(data, corners.Length * 2, false);
        Rlgl.DisableVertexBuffer();
        // Nothing here has a depth. Clearing it too costs a software renderer some percent of a frame.
        Rlgl.DisableDepthMask();
    }

    static uint Compile()
    {
        nint vertex = Marshal.StringToCoTaskMemUTF8(VertexShader), pixel = Marshal.StringToCoTaskMemUTF8(PixelShader);
        try
        {
            var shader = Rlgl.LoadShaderCode((sbyte*)vertex, (sbyte*)pixel);
            return shader != 0 ? shader
                : throw new InvalidOperationException("The graphics card does not take the game's shader");
        }
        finally
        {
            Marshal.FreeCoTaskMem(vertex);
            Marshal.FreeCoTaskMem(pixel);
        }
    }

    /// <summary>
    /// No other shader follows: Linux's software renderer would keep 6 MB to compile more.
    /// </summary>
    static void LetCompilerGo()
    {
        if (NativeLibrary.TryLoad("libGL.so.1", out var driver)
            && NativeLibrary.TryGetExport(driver, "glReleaseShaderCompiler", out var release))
            ((delegate* unmanaged<void>)release)();
    }

    public int PageHeight(int size) => FillsPages ? size : Math.Min(size, LowHeight);

    public void MakePage(int page, int size)
    {
        _backdrop.Renew(page);
        _pageSize = size;
        if (page == _pages.Count) _pages.Add(default);
        // A page that is started over keeps its memory; what is left on it is never read.
        if (_pages[page].Height > 0) return;
        var height = PageHeight(size);
        _pages[page] = (MakeTexture(height), height);
    }

    public void DropPage(int page)
    {
        // A large window soon fills both pages of a scene again, and new memory for one halts a frame.
        if (page < 2 && FillsPages || page == 0 && _pages[page].Height <= LowHeight) return;
        Rlgl.UnloadTexture(_pages[page].Texture);
        _pages[page] = default;
    }

    uint MakeTexture(int height) => MakeTexture(_pageSize, height);

    static uint MakeTexture(int width, int height)
    {
        var texture = Rlgl.LoadTexture(null, width, height, PixelFormat.UncompressedR8G8B8A8, 1);
        Rlgl.TextureParameters(texture, MinFilter, Linear);
        Rlgl.TextureParameters(texture, MagFilter, Linear);
        Rlgl.TextureParameters(texture, WrapS, ClampToEdge);
        Rlgl.TextureParameters(texture, WrapT, ClampToEdge);
        return texture;
    }

    /// <summary>
    /// Draws a page into a higher one that takes its place, when the window has become large or a picture is too high.
    /// </summary>
    void Grow(int page, int least)
    {
        var (old, height) = _pages[page];
        var higher = FillsPages ? _pageSize : least;
        var texture = MakeTexture(higher);
        var frame = MakeFrame(texture);
        Rlgl.Viewport(0, 0, _pageSize, higher);
        Rlgl.ClearColor(0, 0, 0, 0);
        Rlgl.ClearScreenBuffers();
        var top = height * 2f / higher - 1;
        Span<Vertex> quad =
        [
            new() { Position = new(-1, -1), Uv = new(0, 0), Colour = uint.MaxValue },
            new() { Position = new(1, -1), Uv = new(1, 0), Colour = uint.MaxValue },
            new() { Position = new(1, top), Uv = new(1, height / (float)_pageSize), Colour = uint.MaxValue },
            new() { Position = new(-1, top), Uv = new(0, height / (float)_pageSize), Colour = uint.MaxValue },
        ];
        Submit(quad, [new(page, 0, 1)], new(2));
        Rlgl.DisableFramebuffer();
        Rlgl.UnloadFramebuffer(frame);
        Rlgl.UnloadTexture(old);
        Rlgl.ClearColor(0, 0, 0, 255);
        _pages[page] = (texture, higher);
    }

    /// <summary>For drawing into a texture. It is in use at once.</summary>
    static uint MakeFrame(uint texture)
    {
        var frame = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(frame, texture, FramebufferAttachType.ColorChannel0,
            FramebufferAttachTextureType.Texture2D, 0);
        Rlgl.EnableFramebuffer(frame);
        return frame;
    }

    public void Write(int page, int x, int y, int width, int height, ReadOnlySpan<uint> pixels)
    {
        if (x + width > _pageSize || y + height > _pageSize) throw new ArgumentOutOfRangeException(nameof(width));
        // In a large window with its first picture, before there is much to copy.
        if (y + height > _pages[page].Height || FillsPages && _pages[page].Height < _pageSize) Grow(page, y + height);
        fixed (uint* data = pixels)
            Rlgl.UpdateTexture(_pages[page].Texture, x, y, width, height, PixelFormat.UncompressedR8G8B8A8, data);
    }

    /// <summary>
    /// Begins a frame on the screen, unless this one isn't to be seen. By then its pages are written: one that grows
    /// within a frame would keep its old memory until that is over.
    /// </summary>
    public Func<bool> Opens { get; init; } = static () => true;

    /// <summary>The part of the window that the stage fills, in device pixels from its upper left corner.</summary>
    public Vector2 Corner { get; set; }
    public Vector2 View { get; set; }

    public void Draw(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Batch> batches, Vector2 size)
    {
        if (!Opens()) return;
        if (_kept.View != View) MakeKept();
        _backdrop.Part(vertices, batches, size, View);
        Keep(size);
        int left = (int)Corner.X, bottom = Raylib.GetRenderHeight() - (int)(Corner.Y + View.Y),
            width = (int)View.X, height = (int)View.Y;
        // From the kept picture, which is bound for reading, to the window. The library takes corners, not sizes.
        Rlgl.BindFramebuffer(ReadFrame, _kept.Frame);
        Rlgl.BindFramebuffer(DrawFrame, 0);
        Blit(0, 0, width, height, left, bottom, left + width, bottom + height, ColourBits);
        Rlgl.DisableFramebuffer();
        Rlgl.Viewport(left, bottom, width, height);
        Submit(_backdrop.Moving.Vertices, _backdrop.Moving.Batches, size);
        Rlgl.Viewport(0, 0, Raylib.GetRenderWidth(), Raylib.GetRenderHeight());
    }

    void MakeKept()
    {
        DropKept();
        var picture = MakeTexture((int)View.X, (int)View.Y);
        _kept = (MakeFrame(picture), picture, View);
        Rlgl.ClearScreenBuffers();
        Rlgl.DisableFramebuffer();
    }

    /// <summary>Draws what has come to rest into the kept picture.</summary>
    void Keep(Vector2 size)
    {
        if (_backdrop.Fresh.Vertices.IsEmpty) return;
        Rlgl.EnableFramebuffer(_kept.Frame);
        Rlgl.Viewport(0, 0, (int)View.X, (int)View.Y);
        Submit(_backdrop.Fresh.Vertices, _backdrop.Fresh.Batches, size);
    }

    void DropKept()
    {
        if (_kept.Frame == 0) return;
        Rlgl.UnloadFramebuffer(_kept.Frame);
        Rlgl.UnloadTexture(_kept.Picture);
        _kept = default;
    }

    [LibraryImport("raylib", EntryPoint = "rlBlitFramebuffer")]
    private static partial void Blit(int fromLeft, int fromTop, int fromRight, int fromBottom, int left, int top,
        int right, int bottom, int bits);

    void Submit(ReadOnlySpan<Vertex> vertices, ReadOnlySpan<Batch> batches, Vector2 size)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableBackfaceCulling();
        Rlgl.DisableDepthTest();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Rlgl.EnableShader(_shader);
        var view = new Vector2(2) / size;
        Rlgl.SetUniform(_view, &view, Uniform2, 1);
        Rlgl.ActiveTextureSlot(0);
        var quads = vertices.Length / 4;
        for (var from = 0; from < quads; from += QuadsPerBuffer)
        {
            var count = Math.Min(QuadsPerBuffer, quads - from);
            Bind(from / QuadsPerBuffer);
            fixed (Vertex* data = vertices.Slice(from * 4, count * 4))
                Rlgl.UpdateVertexBuffer(_buffers[from / QuadsPerBuffer].Buffer, data, count * 4 * Vertex.Bytes, 0);
            foreach (var batch in batches)
            {
                int first = Math.Max(batch.First, from), end = Math.Min(batch.First + batch.Count, from + count);
                if (end <= first) continue;
                var (texture, height) = _pages[batch.Page];
                var stretch = new Vector2(1, _pageSize / (float)height);
                Rlgl.SetUniform(_stretch, &stretch, Uniform2, 1);
                Rlgl.EnableTexture(texture);
                Rlgl.DrawVertexArrayElements((first - from) * 6, (end - first) * 6, null);
            }
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableVertexBuffer();
        Rlgl.DisableVertexBufferElement();
        Rlgl.EnableShader(0);
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    void Bind(int index)
    {
        if (index < _buffers.Count)
        {
            Rlgl.EnableVertexArray(_buffers[index].Array);
            return;
        }
        var array = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(array);
        var buffer = Rlgl.LoadVertexBuffer(null, QuadsPerBuffer * 4 * Vertex.Bytes, true);
        Rlgl.EnableVertexBufferElement(_indices);
        Attribute(0, 2, Float, false, 0);
        Attribute(1, 2, Float, false, 8);
        Attribute(2, 4, UnsignedByte, true, 16);
        Attribute(3, 4, UnsignedByte, true, 20);
        Attribute(4, 2, Float, false, 24);
        _buffers.Add((array, buffer));

        static void Attribute(uint place, int parts, int kind, bool normal, int offset)
        {
            Rlgl.SetVertexAttribute(place, parts, kind, normal, Vertex.Bytes, offset);
            Rlgl.EnableVertexAttribute(place);
        }
    }

    public void Dispose()
    {
        DropKept();
        foreach (var page in _pages) Rlgl.UnloadTexture(page.Texture);
        foreach (var (array, buffer) in _buffers)
        {
            Rlgl.UnloadVertexArray(array);
            Rlgl.UnloadVertexBuffer(buffer);
        }
        _pages.Clear();
        _buffers.Clear();
    }
}
