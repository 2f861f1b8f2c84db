using System.Collections;

namespace Keepfall.Game;

/// <summary>A wheel that stands still, with its prizes clockwise from the top, and a pointer that runs round.</summary>
public sealed class TurntableModel : Component
{
    const float PullBack = 15, RunSeconds = 3.5f;
    const int Rounds = 4;

    public TurntableModelAward ModelAward = null!;
    public SceneObject awardParent = null!;
    public Transform ModelArrow = null!;

    List<TurntableModelAward> _awards = [];

    /// <summary>In degrees, clockwise.</summary>
    float pointer;

    Routine? running;

    /// <summary>Whether the wheel may turn now.</summary>
    public event QelFun<bool>? JudgeCanOpenAward;

    /// <summary>Asks for the prize. The handler calls back with its position, from 1, and the pointer runs there.</summary>
    public event QelEvent<Action<int>>? GetOpenAwardIndex;

    public bool Turning => running is { Running: true };

    float Sector => 360f / _awards.Count;

    public void ClickOpenBt()
    {
        if (JudgeCanOpenAward is null) Log.Error("没有配置判断转盘方法");
        else if (!JudgeCanOpenAward()) Log.Info("不能点击");
        else GetOpenAwardIndex?.Invoke(StartAnim);
    }

    public void SetAwardShow(List<Prize> prizes)
    {
        _awards = awardParent.Fill(ModelAward, prizes.Count);
        foreach (var (index, award) in _awards.Index()) award.Show(prizes[index], index * Sector);
    }

    /// <param name="won">Positions from 1.</param>
    public void Load(int[] won)
    {
        foreach (var (index, award) in _awards.Index()) award.SetMask(won.Contains(index + 1));
    }

    /// <summary>Runs the pointer to a position, from 1.</summary>
    public void StartAnim(int position) => running = StartRoutine(Run(position - 1));

    IEnumerator Run(int index)
    {
        pointer %= 360;
        yield return Point(pointer - PullBack, .2f);
        yield return Point(Rounds * 360 + index * Sector, RunSeconds).With(Ease.QuartOut);
        yield return _awards[index].Blink();
    }

    Tween Point(float angle, float seconds) => Tween.Value(() => pointer, Point, angle, seconds);

    void Point(float angle)
    {
        if (MathF.Floor(angle / Sector) > MathF.Floor(pointer / Sector)) ZSoundTool.PlayUISound(UISoundType.数字展示);
        pointer = angle;
        if (this.IsLive()) Prop.Angle.Set(ModelArrow, -angle);
    }
}
