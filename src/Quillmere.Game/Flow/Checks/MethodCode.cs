/*
 * Walks a method's IL once from start to end, keeping a rough evaluation stack that remembers only
 * string literals and the method's own parameters. The constructor cuts the bytes into
 * instructions, Run applies each to the stack, and Call pairs what lies there with the callee's
 * parameters. CodeNames reads Texts and Arguments afterwards: a literal argument gives a name, an
 * own parameter passed on makes this method a taker of names too.
 */
using System.Linq;
using System.Reflection;
using System.Reflection.Emit;

namespace Quillmere.Flow;

/// <summary>What a compiled method does with texts, as far as reading it from top to bottom shows.</summary>
internal sealed class MethodCode
{
    /// <summary>
    /// First byte of two-byte opcodes. With 0x01 after it, the cast to short gives 0xFE01, which is
    /// negative like the Value that OpCode holds for it.
    /// </summary>
    private const byte LongCode = 0xfe;

    private static readonly Dictionary<short, OpCode> _codes =
        typeof(OpCodes).GetFields().Select(static field => (OpCode)field.GetValue(null)!).ToDictionary(static code => code.Value);

    /// <summary>A text, the number of one of the method's own parameters, or none for any other value.</summary>
    private readonly Stack<object?> _stack = [];

    /// <summary>
    /// Does all the reading, so the lists are complete once it returns. A method without a body,
    /// such as an abstract one, leaves them empty.
    /// </summary>
    public MethodCode(MethodBase method)
    {
        Method = method;
        var bytes = method.GetMethodBody()?.GetILAsByteArray() ?? [];
        for (var at = 0; at < bytes.Length;)
        {
            var code = _codes[bytes[at] == LongCode ? (short)(LongCode << 8 | bytes[at + 1]) : bytes[at]];
            at += code.Size;
            var operand = bytes.AsSpan(at, SizeOfOperand(code, bytes.AsSpan(at)));
            at += operand.Length;
            Run(code, operand);
        }
    }

    public MethodBase Method { get; }

    public List<string> Texts { get; } = [];

    /// <summary>The texts and own parameters that it hands to other methods.</summary>
    public List<(MethodBase Callee, int Place, object Argument)> Arguments { get; } = [];

    /// <summary>
    /// A wrong size would make the reader take operand bytes for opcodes from there on. A switch
    /// holds a count and then one four-byte target each, so three targets take 4 + 4 * 3 = 16
    /// bytes.
    /// </summary>
    private static int SizeOfOperand(OpCode code, ReadOnlySpan<byte> rest) => code.OperandType switch
    {
        OperandType.InlineNone => 0,
        OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
        OperandType.InlineVar => 2,
        OperandType.InlineI8 or OperandType.InlineR => 8,
        OperandType.InlineSwitch => 4 + 4 * BitConverter.ToInt32(rest),
        _ => 4,
    };

    /// <summary>The names of stack behaviours list their values: "Popref_popi" takes two.</summary>
    private static int CountOf(StackBehaviour behaviour) =>
        behaviour is StackBehaviour.Pop0 or StackBehaviour.Push0 ? 0 : behaviour.ToString().AsSpan().Count('_') + 1;

    private void Run(OpCode code, ReadOnlySpan<byte> operand)
    {
        if (code == OpCodes.Ldstr)
        {
            Texts.Add(Method.Module.ResolveString(BitConverter.ToInt32(operand)));
            _stack.Push(Texts[^1]);
        }
        else if (code == OpCodes.Ldarg_S || (code.Value >= OpCodes.Ldarg_0.Value && code.Value <= OpCodes.Ldarg_3.Value))
        {
            // Argument 0 of an instance method is "this", so places shift down by one to match
            // GetParameters: ldarg.1 gives place 0, and "this" gives -1, which is pushed as
            // unknown.
            var place = (operand.IsEmpty ? code.Value - OpCodes.Ldarg_0.Value : operand[0]) - (Method.IsStatic ? 0 : 1);
            _stack.Push(place >= 0 ? place : null);
        }
        else if (code == OpCodes.Call || code == OpCodes.Callvirt || code == OpCodes.Newobj)
        {
            // Tokens inside generic code can refer to type parameters, so resolving them needs the
            // type arguments of both the class and the method.
            var ownTypes = Method.IsGenericMethod ? Method.GetGenericArguments() : null;
            var callee = Method.Module.ResolveMethod(BitConverter.ToInt32(operand), Method.DeclaringType!.GetGenericArguments(), ownTypes)!;
            Call(callee, isNew: code == OpCodes.Newobj);
        }
        else if (code.FlowControl is FlowControl.Branch or FlowControl.Return or FlowControl.Throw)
        {
            _stack.Clear(); // what follows is reached from elsewhere
        }
        else
        {
            // Values are lost here, even through dup, which pops one and pushes two unknowns.
            // TryPop tolerates a stack that was cleared at a branch.
            for (var i = CountOf(code.StackBehaviourPop); i > 0; i--)
                _stack.TryPop(out _);
            for (var i = CountOf(code.StackBehaviourPush); i > 0; i--)
                _stack.Push(null);
        }
    }

    private void Call(MethodBase callee, bool isNew)
    {
        // The last argument lies on top, so places are counted downwards.
        for (var place = callee.GetParameters().Length - 1; place >= 0; place--)
            if (_stack.TryPop(out var argument) && argument is not null)
                Arguments.Add((callee, place, argument));
        // The instance lies beneath the arguments. For newobj none was pushed, but the new object
        // is the result.
        if (!isNew && !callee.IsStatic)
            _stack.TryPop(out _);
        if (isNew || (callee is MethodInfo method && method.ReturnType != typeof(void)))
            _stack.Push(null);
    }
}
