namespace Quillmere.Engine.Sounds.Recipes;

/// <summary>The sound of a small bright room: eight echoes that feed each other and lose their sharpness on the way.</summary>
internal sealed class Room
{
    private static readonly int[] _ways = [1423, 1637, 1811, 2039, 2273, 2551, 2797, 3083];

    private readonly float[][] _lines = Array.ConvertAll(_ways, static way => new float[way]);
    private readonly int[] _places = new int[_ways.Length];
    private readonly float[] _dull = new float[_ways.Length];

    /// <summary>Takes one sample in and answers what the room gives back on both sides.</summary>
    public (float Left, float Right) Pass(float sample)
    {
        const float Keep = 0.82f;
        const float Brightness = 0.55f;
        var (left, right, sum) = (0f, 0f, 0f);
        for (var i = 0; i < _lines.Length; i++)
        {
            _dull[i] += (_lines[i][_places[i]] - _dull[i]) * Brightness;
            sum += _dull[i];
            if ((i & 1) == 0)
                left += _dull[i];
            else
                right += _dull[i];
        }

        for (var i = 0; i < _lines.Length; i++)
        {
            // Each echo goes on as itself less a quarter of all: no energy is made, and soon everything is mixed.
            _lines[i][_places[i]] = sample + (_dull[i] - sum / 4) * Keep;
            if (++_places[i] == _lines[i].Length)
                _places[i] = 0;
        }

        return (left / 2, right / 2);
    }
}
