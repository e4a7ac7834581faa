namespace Quillmere.Boards;

/// <summary>The squares on the border of a rectangle: along the top to the right, down, back along the bottom, and up again.</summary>
internal readonly record struct Ring(int Left, int Bottom, int Right, int Top)
{
    public static Ring Around(Cell centre, int radius) =>
        new(centre.m_xIndex - radius, centre.m_yIndex - radius, centre.m_xIndex + radius, centre.m_yIndex + radius);

    public Enumerator GetEnumerator() => new(this);

    public struct Enumerator(Ring ring)
    {
        private readonly int _width = ring.Right - ring.Left;
        private readonly int _height = ring.Top - ring.Bottom;
        private int _step = -1;

        public readonly (int X, int Y) Current =>
            _step < _width ? (ring.Left + _step, ring.Top)
            : _step < _width + _height ? (ring.Right, ring.Top - (_step - _width))
            : _step < 2 * _width + _height ? (ring.Right - (_step - _width - _height), ring.Bottom)
            : (ring.Left, ring.Bottom + (_step - 2 * _width - _height));

        public bool MoveNext() => ++_step < Math.Max(1, 2 * (_width + _height));
    }
}
