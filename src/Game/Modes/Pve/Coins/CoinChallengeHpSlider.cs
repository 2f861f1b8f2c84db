namespace Keepfall.Game;

/// <summary>The health of the coin challenge's monster: bars of different colours that lie on each other. A hit uses up one bar at most.</summary>
public sealed class CoinChallengeHpSlider : BossHpSliderComponent
{
    CoinChallengeHpSliderViewComponent _viewComponent = null!;
    int _sliderNumber, _currentSliderNumber;
    float _singleSliderValue, _currentSingleValue, _oldMaxHp;

    public override void Load(TSEntity entity)
    {
        base.Load(entity);
        _viewComponent = entity.Get<CoinChallengeHpSliderViewComponent>()!;
    }

    /// <param name="single">The health of a bar.</param>
    public void SetCoinChallengeData(float single, int number)
    {
        _singleSliderValue = _currentSingleValue = single;
        _sliderNumber = _currentSliderNumber = number;
        _oldMaxHp = single * number;
    }

    /// <summary>Nothing trails behind.</summary>
    public override void SetShowHpSlider() { }

    public override void SetCurrentHpSlider()
    {
        var lost = _oldMaxHp - currentHp;
        showHp = _oldMaxHp = currentHp;
        if (_currentSingleValue > lost) _currentSingleValue -= lost;
        else if (_currentSliderNumber > 1)
        {
            _currentSingleValue += _singleSliderValue - lost;
            _currentSliderNumber--;
        }
        else _currentSingleValue = 0;
        _viewComponent.Show(_currentSliderNumber, _sliderNumber, _currentSingleValue, _singleSliderValue);
    }
}
