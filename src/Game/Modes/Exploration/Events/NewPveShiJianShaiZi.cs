using System.Collections;

namespace Keepfall.Game;

/// <summary>A die that is thrown into the air and lands with a face up.</summary>
public sealed class NewPveShiJianShaiZi : Component
{
    const float Height = 160, ThrowTime = .9f, FaceTime = .06f;

    static readonly WaitSeconds faceTime = new(FaceTime);

    /// <summary>The faces from 1 to 6.</summary>
    public Sprite[] faces = [];

    /// <summary>The face, which turns.</summary>
    public Image die = null!;

    /// <summary>The routine ends when the die has landed.</summary>
    public Routine Play(int result)
    {
        StopRoutines();
        return StartRoutine(Throw(result));
    }

    IEnumerator Throw(int result)
    {
        if (result < 1 || result > faces.Length)
        {
            Log.Error($"非法值:{result}");
            yield break;
        }
        var rect = die.Rect;
        rect.StopTweens(complete: true);
        rect.TweenTurn(new(0, 0, -720), ThrowTime);
        rect.Tween(Prop.AnchoredY, Height, ThrowTime / 2).With(Ease.QuadOut).Repeat(2, LoopKind.Yoyo);
        for (var face = 0; face < ThrowTime / FaceTime; face++)
        {
            die.Sprite = faces[(face + result) % faces.Length];
            yield return faceTime;
        }
        die.Sprite = faces[result - 1];
    }
}
