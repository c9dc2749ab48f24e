namespace Engine.Graphics;

/// <remarks>What a <see cref="Still"/> needs.</remarks>
public sealed partial class Painter
{
    /// <summary>Nothing cuts or bends what is drawn now.</summary>
    internal bool Free => _clip == null && Drum == null;

    /// <summary>Rises whenever a picture wasn't ready.</summary>
    public int Missed => _pictures.Missed + _shapes.Missed;

    /// <summary>Quads of an earlier frame, as they went to the target.</summary>
    internal void Repeat(int page, ReadOnlySpan<Vertex> vertices)
    {
        vertices.CopyTo(Take(page, vertices.Length / 4));
        _count += vertices.Length;
    }

    internal void CopySince(int first, ref Vertex[] vertices, List<Batch> runs)
    {
        if (vertices.Length < _count - first) vertices = new Vertex[_count - first];
        _vertices.AsSpan(first, _count - first).CopyTo(vertices);
        runs.Clear();
        foreach (var batch in _batches) Add(batch);
        Add(new(_page, _batchStart / 4, (_count - _batchStart) / 4));

        void Add(Batch batch)
        {
            int from = Math.Max(batch.First, first / 4), end = batch.First + batch.Count;
            if (end > from) runs.Add(new(batch.Page, from - first / 4, end - from));
        }
    }
}
