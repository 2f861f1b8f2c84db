namespace Keepfall.Game;

/// <summary>An owner of named values: a tree or a unit.</summary>
public interface IHasCollecter
{
    NFExpressionItem? GetExpression(string text);

    /// <summary>The value of a text that is a number or an arithmetic expression over named values.</summary>
    float GetExpressionVal(string text);

    void SetP<T>(string name, T val);

    /// <param name="noSec">Ignores status modifiers.</param>
    T? GetP<T>(string name, bool noSec = false);

    object? GetObjP(string name, bool noSec = false);

    NFUnit GetUnit();

    /// <summary>Checks its own collecters only; a tree doesn't look at its unit's.</summary>
    bool HasCollecter(string name);

    NFCollecterBase? GetCollecter(string name);
}
