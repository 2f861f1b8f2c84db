namespace Keepfall.Game;

/// <summary>Plus and minus buttons that change a value once a click, and again and again while they are held.</summary>
public sealed class CommonLongPressButGroup : Component
{
    const float NotHeld = -1;

    Action<int>? _changeAction;
    float _fristTriggerTime = .5f, _actionIntervalTime = .5f, _longPressTimer = NotHeld, _currentTriggerTime;
    int _longPressChangeCount, _clickChangeCount;
    bool _flayAdd, _flaySub;

    /// <param name="firstTriggerTime">Seconds a button is held before it repeats.</param>
    /// <param name="actionIntervalTime">Seconds between repeats.</param>
    public void Load(Action<int> changeAction, float firstTriggerTime, float actionIntervalTime, int longPressChangeCount, int clickChangeCount)
    {
        _changeAction = changeAction;
        _fristTriggerTime = firstTriggerTime;
        _actionIntervalTime = actionIntervalTime;
        _longPressChangeCount = longPressChangeCount;
        _clickChangeCount = clickChangeCount;
    }

    public void PointDown(bool isAdd)
    {
        Hold(isAdd, true);
        _currentTriggerTime = _actionIntervalTime;
        _longPressTimer = 0;
    }

    public void PointUp(bool isAdd)
    {
        if (_longPressTimer < _fristTriggerTime) _changeAction?.Invoke(isAdd ? _clickChangeCount : -_clickChangeCount);
        Hold(isAdd, false);
        _longPressTimer = NotHeld;
    }

    /// <summary>Stops the repeats; the next release counts as a click.</summary>
    public void ClearStatus()
    {
        _flayAdd = _flaySub = false;
        _longPressTimer = NotHeld;
    }

    protected override void OnDisable() => ClearStatus();

    protected override void OnFrame()
    {
        if (_longPressTimer == NotHeld) return;
        if (_longPressTimer < _fristTriggerTime) _longPressTimer += Time.Delta;
        else if (_currentTriggerTime < _actionIntervalTime) _currentTriggerTime += Time.Delta;
        else
        {
            _currentTriggerTime = 0;
            _changeAction?.Invoke(_flayAdd ? _longPressChangeCount : -_longPressChangeCount);
        }
    }

    void Hold(bool isAdd, bool held)
    {
        if (isAdd) _flayAdd = held;
        else _flaySub = held;
    }
}
